/*
 * Makes the sounds and the three pieces of music for the arrival of new Pipos. The sounds are
 * registered as one list, each piece by an object of its own. Signs, jingles and welcomes come in
 * grades, and a higher grade has more tones, more instruments or a faster beat. Welcome and
 * WelcomeMaster share greeting and steps, so a change to either text is heard in both.
 */
#include "Content/Art/Sounds/Motifs.h"
#include "Content/Art/Sounds/Music.h"
#include "Content/Art/Sounds/SoundRecipes.h"

// New Pipos come through their gate. The rarer they are, the more there is to hear.
namespace Nimb::Content {

namespace {

Wave PlanePasses() {
    // The second glide takes over at 0.9 seconds on the same tone, 46, before the first has run
    // out at 1.0, so the pitch rises and sinks in one arc.
    return Swish(1.6f, 700).Add(Glide(40, 46, 0.9f), 0.1f, 0.3f).Add(Glide(46, 38, 0.9f), 0.9f, 0.25f);
}
Wave DoorsOpen() {
    // The swish runs from 0.1 to 0.7 seconds, and the click marks its end.
    return Knock(38).Add(Glide(45, 52, 0.5f), 0.08f, 0.35f).Add(Swish(0.6f, 1800), 0.1f, 0.7f).Add(Click(33, 1), 0.7f);
}

std::vector<SoundRecipe> PipoGateSounds() {
    return {
        {"gacha_pipo/plane", &PlanePasses, 0.3f},
        {"gacha_pipo/doors_open", &DoorsOpen, 0.45f},
        {"gacha_pipo/door_sign_citizen", [] { return Phrase(&Chime, {72}, 0.1f); }, 0.4f},
        {"gacha_pipo/door_sign_expert", [] { return Phrase(&Chime, {72, 79}, 0.14f); }, 0.4f},
        {"gacha_pipo/door_sign_master", [] { return Phrase(&Chime, {72, 79, 84, 91}, 0.12f); }, 0.45f},
        {"gacha_pipo/jingle_citizen", [] { return Phrase(&Mallet, {65, 69, 72}, 0.1f); }, 0.45f},
        {"gacha_pipo/jingle_expert",
         [] { return Phrase(&Mallet, {65, 69, 72, 77}, 0.1f).Add(Phrase(&Chime, {77, 81, 84}, 0.08f), 0.35f); }, 0.45f},
        {"gacha_pipo/jingle_master",
         [] {
             // The last Mallet tone comes at 0.45 seconds, and the Chime at 0.5 goes on above it,
             // from 89 up to 101.
             return Phrase(&Mallet, {65, 69, 72, 77, 81, 84}, 0.09f)
                 .Add(Phrase(&Pluck, {53, 60, 65}, 0.12f), 0, 0.8f)
                 .Add(Phrase(&Chime, {89, 93, 96, 101}, 0.07f), 0.5f);
         },
         0.5f}};
}

const RegisterSounds pipoGateSounds(&PipoGateSounds);

// greeting and steps are both written to this length and have to change with it.
constexpr int resultBars = 8;
constexpr std::string_view greeting =
    "F4 . A4 C5 . A4 . . | G4 . Bb4 D5 . Bb4 . . | A4 . C5 F5 . C5 . . | G4 . C5 E5 . . . . |"
    "F4 . A4 C5 . A4 . . | Bb4 . D5 F5 . D5 . . | C5 . Bb4 . A4 . G4 . | F4 . . . . . - .";
constexpr std::string_view steps =
    "F2 . C3 . F2 . C3 . | G2 . D3 . G2 . D3 . | F2 . A2 . C3 . A2 . | C2 . G2 . C2 . G2 . |"
    "F2 . C3 . F2 . C3 . | Bb1 . F2 . Bb1 . F2 . | C2 . G2 . C2 . G2 . | F2 . C3 . F2 . . .";

// Something is about to happen.
Stereo WaitingAtTheGate() {
    Score score(112, 2);
    // The second bar swaps one C4 for Db4, a half step higher, and then falls back, which keeps
    // the tension up.
    score.Add({"F3 - C4 - F3 - C4 - | F3 - Db4 - F3 - C4 -", &PlayPluck, 0.3f, 0.45f})
        .AddRhythm("x - - x - - x -", Knock(50), 0.2f, 0.5f)
        .AddRhythm("- x x - x x - x", Shaker(0.05f), 0.12f, 0.65f);
    return score.Finish(0.2f, 0.5f);
}
Stereo Welcome() {
    Score score(108, resultBars);
    score.Add({greeting, &PlayMallet, 0.4f, 0.5f})
        .Add({steps, &Bass, 0.34f, 0.5f})
        .AddRhythm("x - x - x - x x", Shaker(0.06f), 0.12f, 0.35f);
    return score.Finish(0.25f, 0.6f);
}
Stereo WelcomeMaster() {
    Score score(120, resultBars);
    score.Add({greeting, &PlayMallet, 0.36f, 0.45f, 12})
        .Add({greeting, &PlayChime, 0.2f, 0.65f, 12})
        .Add({steps, &Bass, 0.36f, 0.5f})
        .AddRhythm("x - - x x - x -", Knock(48), 0.24f, 0.45f)
        .AddRhythm("- x - x - x - x", Shaker(0.06f), 0.14f, 0.7f);
    return score.Finish(0.3f, 0.65f);
}

const RegisterMusic waitingAtTheGate("pipo_gate_waiting", &WaitingAtTheGate, 0.45f);
const RegisterMusic welcome("pipo_gate_result", &Welcome);
const RegisterMusic welcomeMaster("pipo_gate_master", &WelcomeMaster);

}

}
