#pragma once

#include <string>
#include <string_view>
#include <vector>

// Names in code are all that default screens know of what their parts are for.
namespace Nimb::Engine {

// In lower case: "_receiveAllButton" has receive, all and button.
std::vector<std::string> WordsOf(std::string_view name);

// Without the words that only tell what kind of thing it is, by which a field finds those that belong to it:
// "_buyRoot",
// "_buyButton" and "HandleOnClickBuy" are all about buy. Never empty, except for operations such as "HandleOnClick".
std::vector<std::string> StemOf(std::string_view name);

// What a player can read: "Receive all".
std::string SentenceOf(const std::vector<std::string>& words);

bool BeginsWith(const std::vector<std::string>& words, const std::vector<std::string>& beginning);
bool EndsWithAny(const std::vector<std::string>& words, std::initializer_list<std::string_view> endings);

}
