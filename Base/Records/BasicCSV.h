#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <utility>

// A minimal text of pairs, one a line and split by a comma. Nothing is escaped, so that no part may hold either.
namespace Nimb::Base {

class BasicCSVBuilder {
public:
    // Appends to this text, which must outlive it.
    explicit BasicCSVBuilder(std::string& builder) : _sb(builder) {}

    void Append(std::string_view token1, std::string_view token2) {
        _sb.append(token1).append(",").append(token2).append("\n");
    }
    void Append(std::string_view token1, int token2) { Append(token1, std::to_string(token2)); }

private:
    std::string& _sb;
};

class BasicCSVReader {
public:
    // The text must outlive it and all that it reads.
    explicit BasicCSVReader(std::string_view text) : _str(text) {}

    // What stands before the delimiter. Nothing, and no step forward, when there is none.
    std::optional<std::string_view> TryReadToken(char delimiter);
    // Throws an Exception instead.
    std::string_view ReadToken(char delimiter);
    // Nothing at the end of the text. Throws an Exception for a line without end.
    std::optional<std::pair<std::string_view, std::string_view>> TryRead();

private:
    std::string_view _str;
    std::size_t _index = 0;
};

}
