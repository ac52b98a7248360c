/*
 * Holds the English words for stories with gaps, which ownStory in index.ts builds when the model
 * gave no text. An opening from "before" comes first, chosen by the soul's template_key or else
 * from "everyone", and the paragraphs of one frame follow. replyInStory counts the gaps in the
 * story: with three of them, the first two answers draw from "filled" and the third from "done",
 * while somebody who doesn't know gets "unsure" at any of them. Only a type is imported, which is
 * gone at run time, so there is no circle with index.ts, which imports this object.
 */
import type { StoryWords } from '.';

/**
 * Each frame has three gaps, one of them beside {sentence}. Without a sentence that paragraph is
 * dropped whole, so the story must still read well with two. A gap is exactly four underscores;
 * eight would count as two. Frame names are compared with those told before, so a renamed frame
 * counts as new; of the eight, seven at most are held back, which leaves one to pick. If the
 * concept is "Why?", ownStory turns “Why?.” into “Why?”, but only before a curly closing quote.
 * {said} can be missing, as for an answer of over twelve words, and half the "filled" lines do
 * without it.
 */
export const english: StoryWords = {
  before: {
    default_companion: [
      'I found a word in my pot, and it’s too heavy for me. Could you take the other end?',
      'A word landed on my leaf. It slides around when I move. Have a look?',
    ],
    official_burr: [
      'Sit. I know what it means. I want to hear you say it.',
      'I’ve been glaring at a word all morning. Nothing.',
    ],
    official_cairn: ['A word came. None of us knows it. You talk.', 'Big word. Make it small.'],
    official_dawdle: [
      'I met a word yesterday. It’s only now starting to puzzle me.',
      'Let’s take this slowly. I can carry one sentence at a time.',
    ],
    official_nook: [
      'Something’s come in, and I don’t know what to put on the label.',
      'I need your help with a form. It’s a short form.',
    ],
    official_vesper: [
      'Between us, there’s a word I’ve never dared to ask about.',
      'I’ll hold the lamp. You explain.',
    ],
    official_pip: [
      'Quick, there’s a word, and it’s even jumpier than me!',
      'I’ve got a question, two, three, okay, this one first!',
    ],
    everyone: [
      'There’s a word I’d like to hear from you.',
      'Today you’re the teacher. I’m in the front row.',
    ],
  },
  frames: {
    parcel: [
      'A parcel came today, and all it says on it is “{concept}.” I shook it, and it didn’t rattle. I smelled it, and it isn’t cake.',
      'The mailman’s a beetle, and he’s strict. You don’t get your parcel until you’ve told him what’s in it. So he looked at me, and I looked at you. It’s ____.',
      'He wrote that down. “And what can you do with it?” I’d like to know that, too. With it, you can ____.',
      'A note fell out of the wrapping: “{sentence}” The beetle read it twice and scratched his head. Could you read it to him a third time, in kitchen words? ____.',
      'He finally got out his stamp. “One of your answers was quieter than the others,” he said. Which one was it? Go and look that one up, only that one. The rest stays in the box. The beetle says he can wait. He’s found the cookies.',
    ],
    'two at the door': [
      'Somebody knocked and said, “I’m {concept}, I’m here for dinner.” I opened the door a crack, and there were two of them. They look alike, and they both say they’re the real one.',
      'You know it better than I do. What does it get mixed up with most? ____.',
      'They’re both pushing now. Quick, name one thing that only the real one has. ____.',
      'One of them has papers. They say: “{sentence}” It looks official. But what does it mean, if you say it at dinner? ____.',
      'Good, the real one’s in, and it even wiped its feet. The other one’s still on the mat, saying it’s nice, too. So what exactly is the difference? Look up that one thing. I’ll do the soup. I’m making three bowls. It’s cold out there.',
    ],
    bet: [
      'I made a bet with the magpie. She says “{concept}” is a kind of soup. I said it isn’t. She said, “So what is it?” And that’s where I ran out of things to say.',
      'The loser does the dishes for a month, so I need you. Give me the short version. It isn’t soup, it’s ____.',
      'She wants an example. It should be one that you can point at. For instance, ____.',
      'I read to her from your notes: “{sentence}” She said she knew all of those words, thank you. Which one matters most, and why? ____.',
      'She’s stopped saying soup. Now she says it’s a pasta. One more push and we’ve got her. Find one example you’ve never seen before, and put it on the table. I’ve left the dishes in the sink to soak, in case this goes wrong.',
    ],
    museum: [
      'I’ve opened a museum on the windowsill. It has one exhibit, and that’s “{concept}.” In the first five minutes we had a snail and a breeze.',
      'It needs a sign. The sign’s tiny, so nothing out of a textbook fits on it. This is ____.',
      'The snail asked why there’s a gap next to it. That’s because it never goes anywhere alone. What belongs beside it? ____.',
      'For the tour I copied a line from your notes: “{sentence}” Halfway through, the breeze left. Can you say it so that a breeze would stay? ____.',
      'At closing time the snail had one more question. “How did it start?” I said the director would look into it. That’s you. Look up that one thing, how it began. The snail’s coming back tomorrow to hear it. It’s already on its way.',
    ],
    why: [
      'The ladybug downstairs has learned the word “why,” and she’s been using it since breakfast. She walked across my desk, saw “{concept},” and sat down.',
      '“What’s that?” I said we should ask somebody who knows. That’s you. It’s ____.',
      '“Why do we need it?” That’s a fair question. Without it, ____.',
      'I opened your notes and read her a line: “{sentence}” She said, “Why?” You take this one. Because ____.',
      '“And why’s that?” I opened my mouth, and nothing came out. Did you stop for a second, too? That’s the spot. Look up the “why” that stopped you, and leave all the others alone. She’s asleep now, by the way. Let’s whisper.',
    ],
    'lost and found': [
      'I’m minding the lost and found today. A gentleman ran in and said he’d lost his “{concept}.” I took out the form, and then I noticed that I don’t know what he’s lost.',
      'You’d better fill it in. Special marks, something you’d spot right away: ____.',
      'Last seen where? In a book, in a test, in the kitchen, it all counts: ____.',
      'He had half of the instructions in his pocket: “{sentence}” The other half’s lost, too. What do you think came next? ____.',
      'The last box says, “What goes wrong without it?” He thought for a long time and wrote “lots.” If that’s as far as you get, too, then that’s the box to look up. Only that one. I’m going to check the storeroom. Something in there just moved.',
    ],
    dinner: [
      'The pan’s hot, the guests come at seven, and the menu says we’re having “{concept}.” I wrote the menu. I thought I’d know how to make it by now.',
      'You’re the chef, and I’ll hand you things. What goes into it? ____.',
      'Into the pan. What comes first and what comes after, or is it all at once? ____.',
      'There’s an old family secret on the wall: “{sentence}” Family secrets never just say it. What does it mean in plain words? I’m holding the salt. ____.',
      'It’s starting to smell right. But how do we know when it’s done? Find one finished example, or a picture of one, and hold ours next to it. Take one look and see what’s different. I’ll keep stirring. My arm’s fine. It’s mostly fine.',
    ],
    'nine words': [
      'I’m sending a telegram to the mole behind the hill, to tell him what “{concept}” is. Every word costs one berry. I brought ten. Then I got nervous and ate one.',
      'So you’ve got nine words. Go: ____.',
      'He’s answered already: “Such as?” Give him an example, the shorter the better. ____.',
      'I wanted to copy it straight from your notes: “{sentence}” I counted, and that’s the whole berry patch. Cross things out until only the important words are left. Which ones are they? ____.',
      'The post office lets us change one word before it closes. Which one are you least sure of? Look that one up and leave the others alone. We’ll share the leftover berries. All right, there’s one berry. It’s yours.',
    ],
  },
  filled: [
    'I’ve written it down: “{said}.” What goes in the next gap?',
    '“{said}.” Good, I can hold on to that. Next?',
    'I just explained it to myself in your words, and I got to the end. What’s next?',
    'Got it. I can’t tell if it’s right, so check it against the book later.',
    '“{said}.” Now I can almost see it. The next gap’s yours, too.',
    'I understood that. At least I feel like I did. Go on.',
  ],
  unsure: [
    '“I don’t know” counts. It’s the most useful answer here. Look that one up.',
    'There it is. That’s the one thing to look up today.',
    'Leave it empty. An empty box is easy to find again.',
    'I don’t know either, so we’re the same height. One look in the book, and you’re taller.',
  ],
  done: [
    'That’s it. The parts that came easily are yours already. Look up the bumpy one, and that’s yours, too.',
    'Thank you, professor. I’m going to tell everyone. If I get it wrong, that’s on me.',
    'Close the book now. Tomorrow you can tell me again, and I’ll pretend I forgot.',
    'I remember it in your words. If you look it up and something changes, tell me which word.',
  ],
};
