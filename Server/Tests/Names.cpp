/*
 * Checks texts against the rules for names and for descriptions, with one table that gives the
 * expected error for both. The same text may fail as a name and pass as a description, which may
 * be longer, empty and broken into lines.
 */
#include "Server/Players/Names.h"

#include <gmock/gmock.h>

#include "Server/Accounts/WordFilter.h"

namespace Nimb::Server {

TEST(Names, AreJudgedByWhatTheyAreFor) {
    using namespace Protocol;
    const Names::Limits description{.Longest = 40, .IsText = true, .MayBeEmpty = true};
    // A name may have 30 letters and a description 40, so 31 fails as a name only and 41 fails as
    // both.
    const std::string longName(31, 'a'), tooLong(41, 'a');
    std::string accents;
    // An "e" and a combining accent are one letter to the reader. These 30 letters are 60 code
    // points and 90 bytes, and must still pass as 30.
    for (int i = 0; i < 30; ++i) accents += "e\u0301";
    struct Case {
        std::string Text;
        ProtoNameValidationErrorType AsName, AsDescription;
    };
    const Case cases[] = {
        {"Ann's village!", NoneError, NoneError},      {"", InvalidLength, NoneError},
        {longName, InvalidLength, NoneError},          {tooLong, InvalidLength, InvalidLength},
        {"Run.\nJump!", InvalidCharacter, NoneError},  {"I <3 you -> run", InvalidCharacter, NoneError},
        {"$100", InvalidCharacter, NoneError},         {accents, NoneError, NoneError},
        {"tab\t", InvalidCharacter, InvalidCharacter}, {"you idiot", ContainBannedWord, ContainBannedWord}};
    const WordFilter banned("idiot");
    for (const Case& text : cases) {
        const auto name = Names::Check(text.Text, banned), described = Names::Check(text.Text, banned, description);
        EXPECT_EQ(text.AsName, name.errortype()) << text.Text;
        EXPECT_EQ(text.AsDescription, described.errortype()) << text.Text;
    }
}

}
