#pragma once

#include <string>
#include <utility>
#include <vector>

namespace Nimb::Content {

// What residents feel, in the order of the numbers.
struct Emotion {
    const char* Name;
    // How a voice goes up and down, in half steps around its own tone.
    std::vector<std::pair<float, float>> Syllables;
    float Length;
};

const std::vector<Emotion>& Emotions();
std::vector<std::string> EmotionNames();

}
