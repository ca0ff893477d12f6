/*
 * Defines the themes and the block lists that creator challenges are made of, with a keyed table
 * for each. The two kinds of rows don't refer to each other; a challenge in the creator settings
 * names its themes and block lists by key.
 */
#pragma once

#include "Base/Types/BlockKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/ProgressKeys.h"
#include "Data/Tables/Table.h"

// Creators are asked to build on a theme, with some of certain blocks.
namespace Nimb::Data {

struct CreatorChallengeThemeInfo {
    CreatorChallengeThemeKey Key;
    TextKey Name, Desc;
    std::vector<BlockKey> BlockKeys;

    static void Describe(Record<CreatorChallengeThemeInfo>& record);
};

class CreatorChallengeThemeTable : public DictionaryTable<CreatorChallengeThemeTable, CreatorChallengeThemeInfo> {
public:
    using DictionaryTable::DictionaryTable;
    // The key asked for is not carried over: the row has an empty key, no texts and no blocks.
    static CreatorChallengeThemeInfo CreateErrorInfo(const CreatorChallengeThemeKey&) { return {}; }
};

struct CreatorChallengeBlockListInfo {
    CreatorChallengeBlockListKey Key;
    std::vector<BlockKey> BlockKeys;
    TextKey Name;

    static void Describe(Record<CreatorChallengeBlockListInfo>& record);
};

class CreatorChallengeBlockListTable
    : public DictionaryTable<CreatorChallengeBlockListTable, CreatorChallengeBlockListInfo> {
public:
    using DictionaryTable::DictionaryTable;
    static CreatorChallengeBlockListInfo CreateErrorInfo(const CreatorChallengeBlockListKey&) { return {}; }
};

}
