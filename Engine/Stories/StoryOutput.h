#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace Nimb::Engine {

// Text as it is put together: runs of blanks become one, and lines neither begin nor end with any.
class StoryOutput {
public:
    // A line break counts only once more text follows it.
    void Write(std::string_view text);
    // Returns whether this ends a line: an empty one has no end, and glue holds the line open. The depth is that of the
    // function that breaks the line.
    bool TryBreak(std::size_t depth);
    void Glue();
    // The last break of a function is not part of what it says.
    void LeaveFunction(std::size_t depth);
    void Mark() { _mark = _text.size(); }

    bool IsBroken() const { return _isBroken; }
    std::size_t Size() const { return _text.size(); }
    std::string Text() const;
    std::string TextBeforeMark() const { return _text.substr(0, _mark); }

private:
    void TrimEnd();

    std::string _text;
    std::size_t _mark = 0;
    std::size_t _breakDepth = 0;
    bool _isBroken = false;
    bool _isGlued = false;
};

}
