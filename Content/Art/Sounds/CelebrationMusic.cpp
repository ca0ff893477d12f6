/*
 * Composes the music for an attraction that opens, one piece for the wait and one for the moment
 * after. Both lay parts written as text over a Score, add rhythms, and end with Finish, which
 * gives the Stereo. They share run and basses; only the celebration has the tune, and it changes
 * with the way of building and the tier.
 */
#include "Content/Art/Sounds/Instruments.h"
#include "Content/Art/Sounds/Music.h"

// What is played when an attraction is opened. All pieces have the same eight bars.
namespace Nimb::Content {

namespace {

constexpr int bars = 8;
constexpr std::string_view tune =
    "F4 . A4 . C5 . F5 . | E5 . C5 . G4 . C5 . | D5 . F5 . A5 . F5 . | D5 . . . Bb4 . . . |"
    "C5 . F5 . A5 . C6 . | A5 . F5 . C5 . F5 . | G5 . . F5 E5 . D5 . | C5 . . . E5 . . .";
constexpr std::string_view run =
    "F5 C5 A4 C5 F5 C5 A4 C5 | E5 C5 G4 C5 E5 C5 G4 C5 | F5 D5 A4 D5 F5 D5 A4 D5 | D5 Bb4 F4 Bb4 D5 Bb4 F4 Bb4 |"
    "F5 C5 A4 C5 F5 C5 A4 C5 | A5 F5 C5 F5 A5 F5 C5 F5 | G5 D5 Bb4 D5 G5 D5 Bb4 D5 | G5 E5 C5 E5 G5 E5 C5 E5";
constexpr std::string_view basses =
    "F2 . C3 . F2 . C3 . | E2 . C3 . E2 . C3 . | D2 . A2 . D2 . A2 . | Bb1 . F2 . Bb1 . F2 . |"
    "F2 . C3 . F2 . C3 . | A2 . F2 . A2 . F2 . | G2 . D2 . G2 . D2 . | C2 . G2 . C2 . E2 .";

}

Stereo OpeningMusic() {
    Score score(104, bars);
    score.Add({basses, &Bass, 0.34f, 0.5f})
        .Add({run, &PlayPluck, 0.14f, 0.4f, -12})
        .AddRhythm("x - x x x - x x", Knock(66), 0.2f, 0.6f)
        .AddRhythm("- - x - - - x -", Shaker(0.08f), 0.14f, 0.3f);
    return score.Finish(0.25f, 0.6f);
}

Stereo CelebrationMusic(Built built, int tier) {
    // The greatest reward has the fullest orchestra, and the fastest.
    const float fullness = static_cast<float>(4 - tier);
    // Tier 1 gives a fullness of 3 and a tempo of 136, tier 3 gives 1 and 120.
    Score score(112 + fullness * 8, bars);
    const auto lead = built == Built::Freely ? &PlayMallet : &PlayPluck;
    const float key = built == Built::Freely ? 0 : 2;
    score.Add({tune, lead, 0.42f, 0.55f, key})
        .Add({basses, &Bass, 0.36f, 0.5f, key})
        .AddRhythm("x - - x x - x -", Knock(48), 0.26f, 0.45f)
        .AddRhythm("- x - x - x - x", Shaker(0.06f), 0.14f, 0.7f);
    // Tier 3 keeps to tune, basses and rhythms, tier 2 adds run, and tier 1 also doubles the tune
    // an octave above.
    if (tier < 3) score.Add({run, &PlayPluck, 0.16f, 0.35f, key});
    if (tier < 2) score.Add({tune, &PlayChime, 0.2f, 0.65f, key + 12});
    return score.Finish(0.3f, 0.7f);
}

}
