/*
 * Checks that random names come only from list entries of a fitting length, and that the result is
 * empty if there is none. The lists are written to a temporary folder that stands in for the data
 * files.
 */
#include <gtest/gtest.h>

#include <unistd.h>

#include <fstream>

#include "Base/Types/PlayerTypes.h"
#include "Data/Files/PathTranslator.h"
#include "Features/Profiles/Names/UserNameRandomGenerator.h"

namespace Nimb::Game {

TEST(RandomNames, HaveTheRightLengthOrAreNone) {
    // The process id keeps test runs at the same time apart.
    const auto folder = std::filesystem::temp_directory_path() / ("lumaret-names-" + std::to_string(getpid()));
    std::filesystem::create_directories(folder / "Tables");
    // Each stream closes at the end of its statement, so the lists are complete before Generate
    // reads them. Of one, ten and eleven characters only the ten fit, which makes the random
    // choice certain.
    std::ofstream(folder / "Tables/NicknameWhitelist_ko.json")
        << R"([{"Nickname":"A"},{"Nickname":"가나다라마바사아자차"},{"Nickname":"가나다라마바사아자차카"}])";
    std::ofstream(folder / "Tables/NicknameWhitelist_en.json") << R"([{"Nickname":"A"}])";
    const Data::PathTranslator files(folder);
    const auto generate = [&](NimbLanguage language) {
        return UserNameRandomGenerator(InputWeightValidator::NickNameValidator, language, files).Generate();
    };
    EXPECT_EQ("가나다라마바사아자차", generate(NimbLanguage::Ko));
    EXPECT_EQ("", generate(NimbLanguage::En)) << "None fits.";
    EXPECT_EQ("", generate(NimbLanguage::Ja)) << "There is no list.";
    std::filesystem::remove_all(folder);
}

}
