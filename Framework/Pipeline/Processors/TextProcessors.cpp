/*
 * Turns values into text for pipes that end in a std::string. Each processor pairs a definition,
 * which holds its settings, with Process methods for the input types named in its base, and reads
 * the settings through Def. One registrar object per processor makes it known while the program's
 * static objects are built, so a new processor needs all three parts.
 */
#include "Base/Numbers/NumberText.h"
#include "Base/Numbers/Rounding.h"
#include "Base/Types/Amounts.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Core/Format.h"
#include "Engine/Core/Vector.h"
#include "Framework/Pipeline/Processors/Processor.h"

// Texts from values.
namespace Nimb::Framework {

namespace {

struct ToStringProcessorDef : ProcessorDef {};
// int and std::int64_t are both inputs here, and each has its own overload. A string passes
// through unchanged.
struct ToStringProcessor
    : Processor<ToStringProcessorDef, PipeExit<std::string>, std::string, std::int64_t, int, Level> {
    std::string Process(const std::string& value) const { return value; }
    std::string Process(std::int64_t value) const { return std::to_string(value); }
    std::string Process(int value) const { return std::to_string(value); }
    std::string Process(Level value) const { return value.ToString(); }
};
const RegisterProcessor<ToStringProcessor> registeredToStringProcessor;

struct StringFormatProcessorDef : ProcessorDef {
    // Whether the pattern is the text of the key.
    bool WithLocalize = false;
    // Read only when WithLocalize is true; Format is read only when it is false.
    std::string TextKey;
    std::string Format;
    static void Describe(auto& record) {
        record.Field("WithLocalize", &StringFormatProcessorDef::WithLocalize);
        record.Field("TextKey", &StringFormatProcessorDef::TextKey);
        record.Field("Format", &StringFormatProcessorDef::Format);
    }
};
struct StringFormatProcessor : Processor<StringFormatProcessorDef, PipeExit<std::string>, std::string> {
    std::string Process(const std::string& value) const {
        // This path needs no services, while the localized one below reads Services->TextRepo.
        if (!Def.WithLocalize) return FormatText(Def.Format, value);
        return TextRepoUtils::Format(Services->TextRepo, Base::TextKey(Def.TextKey), value);
    }
};
const RegisterProcessor<StringFormatProcessor> registeredStringFormatProcessor;

struct VectorToStringFormatProcessorDef : ProcessorDef {
    std::string Format;
    static void Describe(auto& record) { record.Field("Format", &VectorToStringFormatProcessorDef::Format); }
};
struct VectorToStringFormatProcessor : Processor<VectorToStringFormatProcessorDef, PipeExit<std::string>, Vector2Int> {
    // x is the first argument of the pattern and y the second, so (3, 4) passes 3, then 4.
    std::string Process(Vector2Int value) const { return FormatText(Def.Format, value.x, value.y); }
};
const RegisterProcessor<VectorToStringFormatProcessor> registeredVectorToStringFormatProcessor;

struct FloatToPercentProcessorDef : ProcessorDef {};
struct FloatToPercentProcessor : Processor<FloatToPercentProcessorDef, PipeExit<std::string>, float> {
    // Cuts rather than rounds, and sets no upper limit: 0.459 gives "45%", 0.999 gives "99%" and
    // 1.5 gives "150%".
    std::string Process(float value) const { return std::to_string(Truncate(value * 100)) + "%"; }
};
const RegisterProcessor<FloatToPercentProcessor> registeredFloatToPercentProcessor;

struct NumberToSIUnitProcessorDef : ProcessorDef {};
struct NumberToSIUnitProcessor : Processor<NumberToSIUnitProcessorDef, PipeExit<std::string>, int, std::int64_t> {
    // An int input is widened to std::int64_t, so one method serves both input types.
    std::string Process(std::int64_t value) const { return ToStringWithSIUnit(value); }
};
const RegisterProcessor<NumberToSIUnitProcessor> registeredNumberToSIUnitProcessor;

}

}
