/*
 * Loads the proposed names once, for one language, and keeps those that the validator accepts, so
 * that Generate only has to pick.
 */
#include "Features/Profiles/Names/UserNameRandomGenerator.h"

#include <fmt/format.h>

#include "Base/Collections/Sequences.h"
#include "Base/Types/PlayerTypes.h"
#include "Data/Files/FileUtils.h"

namespace Nimb::Game {

namespace {

struct NicknameInfo {
    std::string Nickname;
    static void Describe(Record<NicknameInfo>& record) { record.Fields<&NicknameInfo::Nickname>(); }
};

}

UserNameRandomGenerator::UserNameRandomGenerator(InputWeightValidator validator, NimbLanguage language,
                                                 const Data::PathTranslator& pathTranslator) {
    const std::string path = fmt::format("Tables/NicknameWhitelist_{}", GetISOCode(language, Hyphen::With));
    const auto file = pathTranslator.TryTranslateJsonPath(path);
    // A language without a list is no error: the names stay empty and Generate gives an empty
    // string.
    if (!file) return;
    for (NicknameInfo& row : Data::FileUtils::Load<std::vector<NicknameInfo>>(*file)) {
        if (validator.Check(row.Nickname)) _names.push_back(std::move(row.Nickname));
    }
}

// The test comes first because there is nothing to pick from an empty list.
std::string UserNameRandomGenerator::Generate() const { return _names.empty() ? "" : PickRandom(_names); }

}
