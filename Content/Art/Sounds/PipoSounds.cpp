#include <fmt/format.h>

#include "Content/Art/Sounds/Motifs.h"
#include "Content/Art/Sounds/SoundRecipes.h"

namespace Nimb::Content {

namespace {

// How a voice goes up and down, in half steps around its own tone.
struct Emotion {
    const char* Name;
    std::vector<std::pair<float, float>> Syllables;
    float Length;
};

const std::vector<Emotion>& Emotions() {
    static const std::vector<Emotion> emotions{
        {"hello", {{0, 4}, {4, 2}}, 0.14f},   {"happy", {{2, 7}, {4, 9}, {7, 12}}, 0.1f},
        {"love", {{7, 10}, {10, 5}}, 0.26f},  {"laugh", {{9, 5}, {8, 4}, {7, 3}}, 0.09f},
        {"surprised", {{0, 12}}, 0.24f},      {"thinking", {{0, -1}, {-1, 1}}, 0.28f},
        {"sad", {{4, 0}, {0, -5}}, 0.3f},     {"sleepy", {{3, -4}}, 0.55f},
        {"angry", {{0, -2}, {2, -3}}, 0.12f},
    };
    return emotions;
}

Wave Speak(const Emotion& emotion, float voice) {
    Wave speech;
    float second = 0;
    for (const auto& [from, to] : emotion.Syllables) {
        // An octave above and a breath make it a mouth instead of a whistle.
        Wave syllable = Glide(voice + from, voice + to, emotion.Length);
        syllable.Add(Glide(voice + 12 + from, voice + 12 + to, emotion.Length), 0, 0.25f);
        syllable.Add(Glide(voice + 19 + from, voice + 19 + to, emotion.Length), 0, 0.1f);
        speech.Add(syllable, second, 0.6f);
        second += emotion.Length * 0.85f;
    }
    return WithRoom(speech, 0.2f, Ending::FadesAway);
}

Wave Hover(float tone) {
    Wave hover(2);
    for (const float second : {0.0f, 1.0f}) hover.AddLooped(Pad(tone, 2), second, 0.6f);
    return hover;
}

}

std::vector<std::string> EmotionNames() {
    std::vector<std::string> names;
    for (const Emotion& emotion : Emotions()) names.emplace_back(emotion.Name);
    return names;
}

namespace {

std::vector<SoundRecipe> PipoSounds() {
    std::vector<SoundRecipe> sounds;
    for (int type = 1; type <= 3; ++type) {
        for (const Emotion& emotion : Emotions()) {
            const float voice = 58 + static_cast<float>(type) * 5;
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
