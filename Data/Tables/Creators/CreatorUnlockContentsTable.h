/*
 * Describes the contents that creators unlock and resolves the keys held by a grade step into
 * them. The grade table knows just the keys; this table supplies the texts and images.
 */
#pragma once

#include "Data/Tables/Creators/CreatorGradeTable.h"

namespace Nimb::Data {

// What creators gain on their way up.
struct CreatorUnlockContentsInfo {
    Base::UnlockContentKey UnlockContentKey;
    std::string BenefitType;
    std::string UnlockContentImageCatalogued;
    TextKey BenefitTitle, BenefitDescForUnlockPopup, UnlockContentDesc;

    static void Describe(Record<CreatorUnlockContentsInfo>& record);
};

// The key member is named here because it isn't called Key.
class CreatorUnlockContentsTable : public DictionaryTable<CreatorUnlockContentsTable, CreatorUnlockContentsInfo,
                                                          &CreatorUnlockContentsInfo::UnlockContentKey> {
public:
    struct UnlockedContent {
        // A reference, not a copy, so an entry must not outlive the row it refers to.
        const CreatorUnlockContentsInfo& Content;
        // Tells which field of the step the content came from: true for UnlockLicense, false for
        // UnlockContentKey.
        bool IsLicense;
    };

    using DictionaryTable::DictionaryTable;
    static CreatorUnlockContentsInfo CreateErrorInfo(const UnlockContentKey& key);
    // What a step unlocks, the licence first.
    std::vector<UnlockedContent> Get(const CreatorGradeInfo& step) const;
};

}
