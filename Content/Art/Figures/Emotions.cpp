/*
 * Keeps one table of emotions with their voice melodies, built on the first call and shared from
 * then on, and copies the plain names out of it.
 */
#include "Content/Art/Figures/Emotions.h"

namespace Nimb::Content {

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

std::vector<std::string> EmotionNames() {
    std::vector<std::string> names;
    // Same order as the table, so an index into one fits the other.
    for (const Emotion& emotion : Emotions()) names.emplace_back(emotion.Name);
    return names;
}

}
