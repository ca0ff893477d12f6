/*
 * Looks up what a step of the creator ladder unlocks and registers the table of those contents. A
 * step names up to two contents by key, and Get turns them into entries with their rows.
 */
#include "Data/Tables/Creators/CreatorUnlockContentsTable.h"

namespace Nimb::Data {

void CreatorUnlockContentsInfo::Describe(Record<CreatorUnlockContentsInfo>& record) {
    using Info = CreatorUnlockContentsInfo;
    record.Field<&Info::UnlockContentKey>().With(TV::Required(), TV::Key());
    record.Fields<&Info::BenefitType, &Info::UnlockContentImageCatalogued, &Info::BenefitTitle,
                  &Info::BenefitDescForUnlockPopup, &Info::UnlockContentDesc>();
}

CreatorUnlockContentsInfo CreatorUnlockContentsTable::CreateErrorInfo(const UnlockContentKey& key) {
    CreatorUnlockContentsInfo info;
    // Keeps the key that was asked for, so the row still shows which content it is about; the
    // texts and the image stay empty.
    info.UnlockContentKey = key;
    return info;
}

std::vector<CreatorUnlockContentsTable::UnlockedContent> CreatorUnlockContentsTable::Get(
    const CreatorGradeInfo& step) const {
    std::vector<UnlockedContent> contents;
    // An empty key means that the step unlocks nothing of that kind, so the result has none, one
    // or two entries.
    if (!step.UnlockLicense.IsNullOrEmpty()) contents.push_back({(*this)[step.UnlockLicense], true});
    if (!step.UnlockContentKey.IsNullOrEmpty()) contents.push_back({(*this)[step.UnlockContentKey], false});
    return contents;
}

const RegisterTable<CreatorUnlockContentsTable> registeredCreatorUnlockContentsTable("Creator_UnlockContents");

}
