/*
 * Turns an argument into text by the kind of value it holds. The format reaches plain values and
 * durations, while a key gives its own name without a lookup.
 */
#include "Data/Texts/TextArgument.h"

#include "Data/Texts/DurationText.h"
#include "Data/Texts/FormattedTextKey.h"

namespace Nimb::Data {

TextArgument::TextArgument(const char* text) {
    // A null pointer leaves the variant at its first alternative, so IsNull() holds and ToString()
    // gives an empty text.
    if (text) _value.emplace<FormatArgument>(text);
}

TextArgument::TextArgument(FormattedTextKey key) : _value(std::make_shared<const FormattedTextKey>(std::move(key))) {}

std::string TextArgument::ToString(std::string_view format) const {
    struct Visitor {
        std::string operator()(std::monostate) const { return {}; }
        std::string operator()(const FormatArgument& argument) const { return argument.ToString(format); }
        std::string operator()(TimeSpan span) const { return FormatDuration(span, format); }
        std::string operator()(const TextKey& key) const { return key.Text(); }
        std::string operator()(const std::shared_ptr<const FormattedTextKey>& key) const { return key->Format.Text(); }
        std::string_view format;
    };
    return std::visit(Visitor{format}, _value);
}

}
