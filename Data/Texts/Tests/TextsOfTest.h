/*
 * Serves texts to a repo from a map that the test keeps, so a pattern set after the repo was built
 * is found by the next lookup.
 */
#pragma once

#include <map>

#include "Data/Texts/TextRepo.h"

namespace Nimb::Data {

using Texts = std::map<std::string, std::string>;

struct TextsOfTest : ITextProvider {
    explicit TextsOfTest(Texts& texts) : All(texts) {}
    std::optional<std::string> TryGet(const TextKey& key) const override {
        const auto found = All.find(key.Text());
        return found == All.end() ? std::nullopt : std::optional(found->second);
    }
    void Clear() override { All["Cleared"] += "!"; }
    Texts& All;
};

}
