#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace Nimb::Engine {

enum class PatternKind { Text, Placeholder, Broken };

// A piece of a pattern such as "{0,8} of {1:N0}".
struct PatternPart {
    PatternKind Kind = PatternKind::Text;
    // How it stands in the pattern, with one brace where the pattern has doubled ones.
    std::string_view Source;
    // Of a placeholder. A negative width puts the blanks behind the text.
    std::size_t Index = 0;
    int Width = 0;
    std::string Format;

    std::string Pad(std::string text) const;
};

// Takes a pattern apart. A brace without meaning is a broken part of its own, behind which reading can go on.
class PatternReader {
public:
    explicit PatternReader(std::string_view pattern) : _rest(pattern) {}

    // False at the end of the pattern.
    bool Read(PatternPart& part);

private:
    std::size_t ReadPlaceholder(PatternPart& part) const;

    std::string_view _rest;
};

}
