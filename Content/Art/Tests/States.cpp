/*
 * Reads the C++ sources as plain text and checks that each list of states in a screen's layout has
 * the same names, in the same order, as some enumeration. The lists in braces are cut out first,
 * then turned into names and looked up in a set. The folders are relative, so the test has to run
 * from the root of the sources.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <regex>
#include <set>

namespace Nimb::Content {

namespace {

using Names = std::vector<std::string>;

// What stands in braces behind these words.
std::vector<std::string> ListsBehind(const std::string& words, const std::filesystem::path& folder) {
    std::vector<std::string> lists;
    for (const auto& file : std::filesystem::recursive_directory_iterator(folder)) {
        if (file.path().extension() != ".h" && file.path().extension() != ".cpp") continue;
        std::ifstream stream(file.path(), std::ios::binary);
        const std::string text{std::istreambuf_iterator<char>(stream), {}};
        for (std::size_t at = 0; (at = text.find(words, at)) != std::string::npos; ++at) {
            // A semicolon before any brace means a declaration without a list, which is passed
            // over.
            const std::size_t open = text.find_first_of("{;", at);
            if (text[open] == '{') lists.push_back(text.substr(open + 1, text.find('}', open) - open - 1));
        }
    }
    return lists;
}

// By their numbers. Those without a value have an empty name.
Names NamesInEnumeration(const std::string& values) {
    // Words in line comments would otherwise count as names.
    const std::string bare = std::regex_replace(values, std::regex("//[^\n]*"), "");
    const std::regex value(R"((\w+)(?:\s*=\s*(\d{1,2}))?[^,]*)");
    Names names;
    for (std::sregex_iterator i(bare.begin(), bare.end(), value), end; i != end; ++i) {
        // Fills the gap before a given number with empty names: "A, B = 3" becomes A, two empty
        // names and B at index 3.
        if ((*i)[2].matched) names.resize(std::stoul((*i)[2]));
        names.push_back((*i)[1]);
    }
    return names;
}

Names NamesInLayout(const std::string& states) {
    const std::regex name(R"re("(\w*)")re");
    Names names;
    for (std::sregex_iterator i(states.begin(), states.end(), name), end; i != end; ++i) names.push_back((*i)[1]);
    return names;
}

}

// Components pass the number of a value. Whoever puts one into the middle of an enumeration has to do so in the layout.
TEST(StatesOfScreens, AreTheValuesOfAnEnumerationInItsOrder) {
    std::set<Names> enumerations;
    for (const char* folder : {"Base", "Data", "Framework", "Game", "Features"}) {
        for (const auto& list : ListsBehind("enum class ", folder)) enumerations.insert(NamesInEnumeration(list));
    }
    std::vector<std::string> layouts = ListsBehind("constexpr States ", "Content/Art/Screens");
    std::ranges::copy(ListsBehind("constexpr ScreenKit::States ", "Content/Art/Screens"), std::back_inserter(layouts));
    // Without this the loop below would also pass if the search found no layouts.
    EXPECT_GT(layouts.size(), 60u);
    for (const std::string& states : layouts) {
        EXPECT_TRUE(enumerations.contains(NamesInLayout(states))) << "No enumeration has these values: " << states;
    }
}

}
