/*
 * Trims joined text and finds free numbers for the sequence helpers.
 */
#include "Base/Collections/Sequences.h"

namespace Nimb::Base {

std::string WithoutLastDelimiter(std::string text, std::string_view delimiter) {
    if (delimiter.size() < text.size()) text.resize(text.size() - delimiter.size());
    return text;
}

int FindSmallestEmptyIndex(std::vector<int> taken) {
    std::ranges::sort(taken);
    int candidate = 0;
    for (const int index : taken) {
        if (candidate < index) break;
        // Negatives and repeats leave the candidate alone, so -5, 0, 1, 1 gives 2.
        if (candidate == index) ++candidate;
    }
    return candidate;
}

}
