/*
 * Defines small processors that turn flags, numbers and indexes into one another, each followed by
 * the constant that registers it. A pipe calls Process for every value that comes in and pushes
 * the result on. They keep no state between values, so a result depends only on the input and the
 * authored settings.
 */
#include "Base/Numbers/NumberText.h"
#include "Base/Types/Amounts.h"
#include "Base/Types/TimeValues.h"
#include "Engine/Core/Vector.h"
#include "Framework/Pipeline/Processors/Processor.h"

// Flags, numbers and choices.
namespace Nimb::Framework {

namespace {

struct NegationProcessorDef : ProcessorDef {};
struct NegationProcessor : Processor<NegationProcessorDef, PipeExit<bool>, bool> {
    bool Process(bool value) const { return !value; }
};
const RegisterProcessor<NegationProcessor> registeredNegationProcessor;

struct BoolToIntProcessorDef : ProcessorDef {};
struct BoolToIntProcessor : Processor<BoolToIntProcessorDef, PipeExit<int>, bool> {
    int Process(bool value) const { return value ? 1 : 0; }
};
const RegisterProcessor<BoolToIntProcessor> registeredBoolToIntProcessor;

struct ProgressToBoolProcessorDef : ProcessorDef {};
struct ProgressToBoolProcessor : Processor<ProgressToBoolProcessorDef, PipeExit<bool>, float> {
    // Exactly 1 counts as complete, and so does 1.2, while 0.99 does not.
    bool Process(float progress) const { return progress >= 1; }
};
const RegisterProcessor<ProgressToBoolProcessor> registeredProgressToBoolProcessor;

struct IsZeroProcessorDef : ProcessorDef {};
struct IsZeroProcessor : Processor<IsZeroProcessorDef, PipeExit<bool>, int, std::int64_t, Seconds, Level> {
    // One template serves all four input types, each compared with its own default value, which is
    // 0 for the integers.
    template <class Number>
    bool Process(Number value) const {
        return value == Number();
    }
};
const RegisterProcessor<IsZeroProcessor> registeredIsZeroProcessor;

struct VectorToRatioFloatProcessorDef : ProcessorDef {};
struct VectorToRatioFloatProcessor : Processor<VectorToRatioFloatProcessorDef, PipeExit<float>, Vector2Int> {
    // Both parts are converted before the division, so 3 of 4 gives 0.75 where integers would give
    // 0.
    float Process(Vector2Int ratio) const { return static_cast<float>(ratio.x) / static_cast<float>(ratio.y); }
};
const RegisterProcessor<VectorToRatioFloatProcessor> registeredVectorToRatioFloatProcessor;

// Returns a copy, because a std::vector<bool> has no real bool elements to refer to.
template <class T>
T ValueAt(const std::vector<T>& values, int index) {
    // With the values 5 and 7, index 1 gives 7, while -1 and 2 throw. An empty list throws for
    // every index.
    if (index >= 0 && static_cast<std::size_t>(index) < values.size()) return values[static_cast<std::size_t>(index)];
    throw IndexOutOfRangeException("There is no value at " + std::to_string(index) + ".");
}

struct IndexToIntProcessorDef : ProcessorDef {
    std::vector<int> IndexToInt;
    static void Describe(auto& record) { record.Field("IndexToInt", &IndexToIntProcessorDef::IndexToInt); }
};
struct IndexToIntProcessor : Processor<IndexToIntProcessorDef, PipeExit<int>, int> {
    // An index outside the list throws out of Process, so nothing is pushed to the next link for
    // that value.
    int Process(int index) const { return ValueAt(Def.IndexToInt, index); }
};
const RegisterProcessor<IndexToIntProcessor> registeredIndexToIntProcessor;

struct IndexToBoolProcessorDef : ProcessorDef {
    std::vector<bool> IndexToBool;
    // The name given here is the key of the field in the authored settings, so renaming it breaks
    // existing data.
    static void Describe(auto& record) { record.Field("IndexToBool", &IndexToBoolProcessorDef::IndexToBool); }
};
struct IndexToBoolProcessor : Processor<IndexToBoolProcessorDef, PipeExit<bool>, int> {
    bool Process(int index) const { return ValueAt(Def.IndexToBool, index); }
};
const RegisterProcessor<IndexToBoolProcessor> registeredIndexToBoolProcessor;

}

}
