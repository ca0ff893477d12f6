/*
 * Times three ways of making the same kind of Korean sentence, a hundred thousand per pass: plain
 * fmt with the particle given, NimbFormatter with a pattern, and the same pattern fetched through
 * a TextRepo first. All cycle through the same four words and pass the running index as the
 * number, so the gaps between the results show what the pattern and the lookup cost.
 */
#include <benchmark/benchmark.h>
#include <fmt/format.h>

#include <unordered_map>

#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/NimbFormatter.h"
#include "Data/Texts/TextRepoUtils.h"

namespace Nimb::Data {
namespace {

constexpr int textCount = 100'000;
constexpr std::string_view pattern = "{0}{0:kp:을/를} {1}개 얻었습니다";

struct Word {
    std::string Text;
    std::string_view Particle;
};
// 블록 ends in a consonant and takes 을, 학교 in a vowel and takes 를. The third word ends in a tag and
// the fourth in Latin letters, so the last character alone does not settle the choice. Particle is
// read by FormatByHand only.
const Word words[] = {{"특별한 블록", "을"}, {"오래된 학교", "를"}, {"<b>물</b>", "을"}, {"Lumaret", "를"}};

// Written out for this one text, with the particle known beforehand.
void FormatByHand(benchmark::State& state) {
    for ([[maybe_unused]] auto _ : state) {
        for (int i = 0; i < textCount; ++i) {
            const Word& word = words[i % std::size(words)];
            benchmark::DoNotOptimize(fmt::format("{}{} {}개 얻었습니다", word.Text, word.Particle, i));
        }
    }
    state.SetItemsProcessed(state.iterations() * textCount);
}

void FormatPattern(benchmark::State& state) {
    for ([[maybe_unused]] auto _ : state) {
        for (int i = 0; i < textCount; ++i) {
            benchmark::DoNotOptimize(NimbFormatter::Format(pattern, words[i % std::size(words)].Text, i));
        }
    }
    state.SetItemsProcessed(state.iterations() * textCount);
}

struct Texts : ITextProvider {
    std::unordered_map<TextKey, std::string> All{{CommonTextKeys::FormatCount, std::string(pattern)}};
    // A key other than FormatCount makes at throw instead of giving an empty optional. Each hit
    // copies the pattern into a new string, which is part of the time measured.
    std::optional<std::string> TryGet(const TextKey& key) const override { return All.at(key); }
    void Clear() override {}
};

// As screens do it: the pattern is looked up as well.
void FormatTextOfKey(benchmark::State& state) {
    const TextRepo repo(std::make_unique<Texts>());
    for ([[maybe_unused]] auto _ : state) {
        for (int i = 0; i < textCount; ++i) {
            const std::string& word = words[i % std::size(words)].Text;
            benchmark::DoNotOptimize(TextRepoUtils::Format(repo, CommonTextKeys::FormatCount, word, i));
        }
    }
    state.SetItemsProcessed(state.iterations() * textCount);
}

BENCHMARK(FormatByHand)->Name("Format 100,000 texts, by hand")->Unit(benchmark::kMillisecond);
BENCHMARK(FormatPattern)->Name("Format 100,000 texts")->Unit(benchmark::kMillisecond);
BENCHMARK(FormatTextOfKey)->Name("Look up and format 100,000 texts")->Unit(benchmark::kMillisecond);

}
}
