/*
 * Composes the longer pieces and two jingles, most of the pieces from one theme of 24 bars. The
 * theme is kept as text, one string for each voice, and the pieces differ in which voices they
 * take, on which instrument, how high, how fast and with which rhythms. Each piece fills a Score
 * and turns it into a Stereo with Finish; the jingles place single tones on a Wave instead. A
 * change to one string therefore changes several pieces.
 */
#include "Content/Art/Sounds/Music.h"

#include "Content/Art/Sounds/Instruments.h"

namespace Nimb::Content {

namespace {

// Three parts of eight bars.
constexpr int villageBars = 24;
// Used by the day, the night and the recorder's piece, so these three keep one tempo when it
// changes.
constexpr float villageTempo = 88;

// Each bar has eight entries, and each row of text has four bars. Keep to that in all the voices,
// for they are laid over each other and have to stay in time.
constexpr std::string_view melody =
    "A4 . C5 . F5 . E5 . | C5 . . . - . G4 A4 | C5 . D5 . C5 . A4 . | F4 . . . - . - . |"
    "A4 . C5 . F5 . G5 . | A5 . . . G5 . F5 . | D5 . F5 . E5 . D5 . | C5 . . . . . - . |"
    "D5 . F5 . A5 . . G5 | F5 . D5 . . . - . | C5 . F5 . A5 . . G5 | G5 . . . E5 . - . |"
    "D5 . . F5 D5 . Bb4 . | D5 . F5 . . . D5 . | C5 . A4 . C5 . F5 . | E5 . . . . . - . |"
    "A4 . C5 . F5 . E5 . | C5 . . . - . G4 A4 | C5 . D5 . F5 . D5 . | C5 . . . - . - . |"
    "A5 . . G5 F5 . D5 . | C5 . . D5 F5 . . . | G4 . A4 . C5 . E5 . | F5 . . . . . - .";

// The same tune for a listener who is half asleep.
constexpr std::string_view nightMelody =
    "A4 . . . F5 . . . | C5 . . . . . . . | C5 . . . A4 . . . | F4 . . . . . . . |"
    "A4 . . . F5 . . . | A5 . . . . . F5 . | D5 . . . . . . . | C5 . . . . . . . |"
    "D5 . . . A5 . . . | F5 . . . . . . . | C5 . . . A5 . . . | G5 . . . . . . . |"
    "D5 . . . Bb4 . . . | D5 . . . . . . . | C5 . . . . . F5 . | E5 . . . . . . . |"
    "A4 . . . F5 . . . | C5 . . . . . . . | C5 . . . D5 . . . | C5 . . . . . . . |"
    "A5 . . . F5 . . . | C5 . . . . . . . | G4 . . . C5 . . . | F5 . . . . . . .";

// Broken chords, with a tone in every place. They spell the harmony out, so a piece without
// AddChords still has it.
constexpr std::string_view picking =
    "F3 C4 A4 C4 F4 C4 A4 C4 | E3 C4 G4 C4 E4 C4 G4 C4 | D3 A3 F4 A3 D4 A3 F4 A3 | Bb2 F3 D4 F3 Bb3 F3 D4 F3 |"
    "F3 C4 A4 C4 F4 C4 A4 C4 | F3 C4 A4 C4 F4 C4 A4 C4 | Bb2 F3 D4 F3 Bb3 F3 D4 F3 | C3 G3 E4 G3 C4 G3 E4 G3 |"
    "D3 A3 F4 A3 D4 A3 F4 A3 | Bb2 F3 D4 F3 Bb3 F3 D4 F3 | F3 C4 A4 C4 F4 C4 A4 C4 | C3 G3 E4 G3 C4 G3 E4 G3 |"
    "G2 D3 Bb3 D3 G3 D3 Bb3 D3 | Bb2 F3 D4 F3 Bb3 F3 D4 F3 | F3 C4 A4 C4 F4 C4 A4 C4 | C3 G3 E4 G3 C4 G3 E4 G3 |"
    "F3 C4 A4 C4 F4 C4 A4 C4 | E3 C4 G4 C4 E4 C4 G4 C4 | D3 A3 F4 A3 D4 A3 F4 A3 | Bb2 F3 D4 F3 Bb3 F3 D4 F3 |"
    "F3 C4 A4 C4 F4 C4 A4 C4 | Bb2 F3 D4 F3 Bb3 F3 D4 F3 | C3 G3 E4 G3 C4 G3 E4 G3 | F3 C4 A4 C4 F4 C4 A4 C4";

constexpr std::string_view bassLine =
    "F2 . . . C3 . . . | E2 . . . C3 . . . | D2 . . . A2 . . . | Bb1 . . . F2 . . . |"
    "F2 . . . C3 . . . | F2 . . . A2 . . . | Bb1 . . . F2 . . . | C2 . . . G2 . . . |"
    "D2 . . . A2 . . . | Bb1 . . . F2 . . . | F2 . . . C3 . . . | C2 . . . G2 . . . |"
    "G2 . . . D2 . . . | Bb1 . . . F2 . . . | F2 . . . C3 . . . | C2 . . . G2 . . . |"
    "F2 . . . C3 . . . | E2 . . . C3 . . . | D2 . . . A2 . . . | Bb1 . . . F2 . . . |"
    "F2 . . . C3 . . . | Bb1 . . . F2 . . . | C2 . . . G2 . . . | F2 . . . C2 . . .";

// One voice of the chords. The other two stand a chord's step above.
constexpr std::string_view chordTops =
    "A4 . . . . . . . | G4 . . . . . . . | A4 . . . . . . . | F4 . . . . . . . |"
    "A4 . . . . . . . | C5 . . . . . . . | Bb4 . . . . . . . | G4 . . . . . . . |"
    "A4 . . . . . . . | F4 . . . . . . . | A4 . . . . . . . | G4 . . . . . . . |"
    "Bb4 . . . . . . . | D5 . . . . . . . | C5 . . . . . . . | G4 . . . . . . . |"
    "A4 . . . . . . . | G4 . . . . . . . | A4 . . . . . . . | F4 . . . . . . . |"
    "A4 . . . . . . . | Bb4 . . . . . . . | G4 . . . . . . . | A4 . . . . . . .";
// Goes with chordTops bar by bar: A4 above C4 and the F2 of bassLine make the first chord. A new
// harmony has to be written into all these voices and into picking.
constexpr std::string_view chordMiddles =
    "C4 . . . . . . . | C4 . . . . . . . | D4 . . . . . . . | D4 . . . . . . . |"
    "C4 . . . . . . . | F4 . . . . . . . | D4 . . . . . . . | E4 . . . . . . . |"
    "D4 . . . . . . . | D4 . . . . . . . | C4 . . . . . . . | E4 . . . . . . . |"
    "G4 . . . . . . . | F4 . . . . . . . | F4 . . . . . . . | E4 . . . . . . . |"
    "C4 . . . . . . . | C4 . . . . . . . | D4 . . . . . . . | D4 . . . . . . . |"
    "C4 . . . . . . . | D4 . . . . . . . | E4 . . . . . . . | F4 . . . . . . .";

// Strings reach over into the next chord.
Wave PlayPad(float tone, float seconds) { return Pad(tone, seconds * 1.35f); }

void AddChords(Score& score, float gain) {
    score.Add({chordTops, &PlayPad, gain, 0.3f}).Add({chordMiddles, &PlayPad, gain, 0.7f});
}

// Three chirps of 0.05 seconds start 0.07 apart, which leaves 0.02 of silence between them. Tone
// 103 is about 3136 Hz.
Wave Cricket() {
    Wave cricket;
    for (const float second : {0.0f, 0.07f, 0.14f}) cricket.Add(Glide(103, 103.4f, 0.05f), second, 0.5f);
    return cricket;
}

}

// Shares tempo, number of bars, chords and bassLine with VillageNight. The two blend into each
// other, so change these in both.
Stereo VillageDay() {
    Score score(villageTempo, villageBars);
    AddChords(score, 0.16f);
    score.Add({picking, &PlayPluck, 0.2f, 0.38f})
        .Add({bassLine, &Bass, 0.34f, 0.5f})
        .Add({melody, &PlayMallet, 0.4f, 0.6f})
        .AddRhythm("- - x - - - x x", Shaker(0.09f), 0.1f, 0.75f)
        .AddRhythm("x - - - - - - -", Knock(52), 0.12f, 0.45f);
    return score.Finish(0.3f, 0.7f);
}

Stereo VillageNight() {
    Score score(villageTempo, villageBars);
    AddChords(score, 0.3f);
    // The two crickets have their strokes in different places of their patterns, so that they take
    // turns.
    score.Add({bassLine, &Bass, 0.26f, 0.5f})
        .Add({nightMelody, &PlayChime, 0.26f, 0.6f, 12})
        .AddRhythm("- - - - - x - - - - - - - - - - - - - - x - - - - - - - - - - -", Cricket(), 0.025f, 0.85f)
        .AddRhythm("- - - - - - - - - - - - x - - - - - - - - - - - - x - - - - - -", Cricket(), 0.02f, 0.12f);
    return score.Finish(0.5f, 0.6f);
}

// The slowest of the pieces. Both melodies sound at once: the full one on Chime an octave higher,
// and the sparse nightMelody on Mallet beneath it.
Stereo TitleMusic() {
    Score score(80, villageBars);
    AddChords(score, 0.28f);
    score.Add({picking, &PlayPluck, 0.14f, 0.35f})
        .Add({bassLine, &Bass, 0.3f, 0.5f})
        .Add({melody, &PlayChime, 0.22f, 0.62f, 12})
        .Add({nightMelody, &PlayMallet, 0.22f, 0.45f});
    return score.Finish(0.45f, 0.65f);
}

// Has no AddChords: picking and bassLine alone carry the harmony, with picking raised by an
// octave, further from the bass.
Stereo BuildingMusic() {
    Score score(100, villageBars);
    score.Add({picking, &PlayMallet, 0.2f, 0.4f, 12})
        .Add({bassLine, &Bass, 0.34f, 0.5f})
        .Add({nightMelody, &PlayPluck, 0.3f, 0.6f})
        .AddRhythm("x - - x - - x -", Knock(64), 0.16f, 0.3f)
        .AddRhythm("- - x - - - x -", Shaker(0.07f), 0.12f, 0.7f);
    return score.Finish(0.25f, 0.65f);
}

Stereo VisitMusic() {
    Score score(108, villageBars);
    AddChords(score, 0.1f);
    // picking and bassLine go up by 2 half steps, and the 14 of the melody is those 2 and an
    // octave.
    score.Add({picking, &PlayPluck, 0.24f, 0.35f, 2})
        .Add({bassLine, &Bass, 0.34f, 0.5f, 2})
        .Add({melody, &PlayMallet, 0.36f, 0.6f, 14})
        .AddRhythm("x - x x x - x x", Shaker(0.06f), 0.12f, 0.72f);
    return score.Finish(0.25f, 0.7f);
}

Stereo FilmMusic() {
    Score score(120, villageBars);
    AddChords(score, 0.14f);
    score.Add({picking, &PlayPluck, 0.22f, 0.4f, 12})
        .Add({bassLine, &Bass, 0.36f, 0.5f})
        .Add({melody, &PlayChime, 0.2f, 0.6f, 12})
        .AddRhythm("x - - - x - - -", Knock(45), 0.3f, 0.5f);
    return score.Finish(0.3f, 0.7f);
}

Stereo RecordingMusic() {
    // The bars below begin on F, E, D and Bb, just as the first four of bassLine do.
    Score score(villageTempo, 8);
    score
        .Add({"F3 - C4 - A3 - C4 - | E3 - C4 - G3 - C4 - | D3 - A3 - F3 - A3 - | Bb2 - F3 - D3 - F3 -", &PlayMallet,
              0.3f, 0.45f, 12})
        .AddRhythm("x - x - x - x -", Knock(76), 0.12f, 0.6f);
    return score.Finish(0.3f, 0.5f);
}

Wave MakerJingle() {
    Wave jingle;
    float second = 0;
    for (const char* tone : {"C5", "F5", "A5", "C6"}) {
        jingle.Add(Chime(static_cast<float>(ToneOf(tone))), second, 0.4f);
        jingle.Add(Mallet(static_cast<float>(ToneOf(tone)) - 12), second, 0.4f);
        second += 0.17f;
    }
    // These three start together at 0.35 seconds and last until 2.75, so they carry the sound on
    // after the last Chime has started at 0.51.
    for (const char* tone : {"F3", "C4", "A4"}) jingle.Add(Pad(static_cast<float>(ToneOf(tone)), 2.4f), 0.35f, 0.4f);
    // Normalize comes last, so that the level takes in what the room adds.
    return WithRoom(jingle, 0.5f, Ending::FadesAway).Normalize(0.6f);
}

Wave TitleJingle() {
    Wave jingle;
    float second = 0;
    for (const char* tone : {"A4", "C5", "F5", "E5", "C5", "F5"}) {
        jingle.Add(Mallet(static_cast<float>(ToneOf(tone))), second, 0.5f);
        jingle.Add(Pluck(static_cast<float>(ToneOf(tone)) - 12), second, 0.3f);
        second += 0.2f;
    }
    // Six tones of 0.2 seconds each take up 1.2, and this chord comes in just there, where a
    // seventh would start.
    for (const char* tone : {"F4", "A4", "C5", "F5"}) jingle.Add(Chime(static_cast<float>(ToneOf(tone))), 1.2f, 0.25f);
    return WithRoom(jingle, 0.4f, Ending::FadesAway).Normalize(0.6f);
}

}
