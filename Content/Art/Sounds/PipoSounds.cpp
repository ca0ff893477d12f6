/*
 * Makes the voices of the Pipos and the sounds of their movement. Each emotion yields three
 * recipes, one for each type of voice, while steps, ladder, jump and hovering do not depend on the
 * type.
 */
#include <fmt/format.h>

#include "Content/Art/Figures/Emotions.h"
#include "Content/Art/Sounds/Motifs.h"
#include "Content/Art/Sounds/SoundRecipes.h"

namespace Nimb::Content {

namespace {

Wave Speak(const Emotion& emotion, float voice) {
    Wave speech;
    float second = 0;
    for (const auto& [from, to] : emotion.Syllables) {
        // An octave above and a breath make it a mouth instead of a whistle.
        Wave syllable = Glide(voice + from, voice + to, emotion.Length);
        // 12 half steps double the frequency and 19 come close to three times it, so these act as
        // second and third harmonic.
        syllable.Add(Glide(voice + 12 + from, voice + 12 + to, emotion.Length), 0, 0.25f);
        syllable.Add(Glide(voice + 19 + from, voice + 19 + to, emotion.Length), 0, 0.1f);
        speech.Add(syllable, second, 0.6f);
        // The next syllable starts when 85 percent of this one has passed, so they run into each
        // other.
        second += emotion.Length * 0.85f;
    }
    return WithRoom(speech, 0.2f, Ending::FadesAway);
}

Wave Hover(float tone) {
    Wave hover(2);
    // The Pad that starts at 1 second lasts until 3, past the end of this wave of 2 seconds, which
    // is why it goes through AddLooped and not Add.
    for (const float second : {0.0f, 1.0f}) hover.AddLooped(Pad(tone, 2), second, 0.6f);
    return hover;
}

std::vector<SoundRecipe> PipoSounds() {
    std::vector<SoundRecipe> sounds;
    for (int type = 1; type <= 3; ++type) {
        for (const Emotion& emotion : Emotions()) {
            const float voice = 58 + static_cast<float>(type) * 5;
            // Holds emotion by reference, so what Emotions() gives must outlive the recipes. voice
            // is copied: 63, 68 or 73 by type.
            sounds.push_back({fmt::format("char/touch/type_0{}/{}", type, emotion.Name),
                              [&emotion, voice] { return Speak(emotion, voice); }, 0.35f});
        }
    }
    sounds.push_back({"char/step", [] { return Click(50, 0.2f); }, 0.25f, Hearing::Near});
    sounds.push_back({"char/ladder", [] { return Click(57, 0.35f); }, 0.3f, Hearing::Near});
    sounds.push_back({"char/jump", [] { return Glide(60, 72, 0.16f); }, 0.3f, Hearing::Near});
    sounds.push_back({"char/hover_idle", [] { return Hover(48); }, 0.2f, Hearing::Near, Lasting::GoesOn});
    sounds.push_back({"char/hover_default", [] { return Hover(52); }, 0.22f, Hearing::Near, Lasting::GoesOn});
    sounds.push_back({"char/hover_fast", [] { return Hover(57); }, 0.25f, Hearing::Near, Lasting::GoesOn});
    return sounds;
}

const RegisterSounds pipoSounds(&PipoSounds);

}

}
