/*
 * Maps the columns of the two challenge tables to their rows and registers both tables by name.
 * Themes and block lists both refer to blocks by key, and those keys are checked against the block
 * table.
 */
#include "Data/Tables/Creators/CreatorChallengeTables.h"

namespace Nimb::Data {

void CreatorChallengeThemeInfo::Describe(Record<CreatorChallengeThemeInfo>& record) {
    using Info = CreatorChallengeThemeInfo;
    // The column is called ThemeKey but fills Key, so the name is given by hand.
    record.Field("ThemeKey", &Info::Key).With(TV::Key(), TV::Required());
    record.Fields<&Info::Name, &Info::Desc>();
    // One column in the singular fills the whole list of blocks.
    record.Field("BlockKey", &Info::BlockKeys).With(TV::TableKeyRef<BlockDetailTable>(), TV::Required());
}

void CreatorChallengeBlockListInfo::Describe(Record<CreatorChallengeBlockListInfo>& record) {
    using Info = CreatorChallengeBlockListInfo;
    record.Field("BlockListKey", &Info::Key).With(TV::Key(), TV::Required());
    record.Field("BlockKey", &Info::BlockKeys).With(TV::TableKeyRef<BlockDetailTable>(), TV::Required());
    record.Fields<&Info::Name>();
}

const RegisterTable<CreatorChallengeThemeTable> registeredCreatorChallengeThemeTable("Creator_ChallengeBuildTheme");
const RegisterTable<CreatorChallengeBlockListTable> registeredCreatorChallengeBlockListTable(
    "Creator_ChallengeConditionBlocklist");

}
