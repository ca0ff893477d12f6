/*
 * Describes the vote groups with the rules for their fields, and makes the row that marks an
 * error.
 */
#include "Data/Tables/Blueprints/BlueprintVoteGroupTable.h"

namespace Nimb::Data {

void BlueprintVoteGroupInfo::BlueprintVoteGroupMailPresetInfo::Describe(
    Record<BlueprintVoteGroupMailPresetInfo>& record) {
    record.Field<&BlueprintVoteGroupMailPresetInfo::BlueprintLikeReward>().With(TV::Required(),
                                                                                TV::TableKeyRef<MailPresetTable>());
}

void BlueprintVoteGroupInfo::Describe(Record<BlueprintVoteGroupInfo>& record) {
    using Info = BlueprintVoteGroupInfo;
    record.Field<&Info::Key>().With(TV::Key(), TV::Required());
    // Bound by name because the data spells it differently from the member. It takes exactly 9
    // characters, letters or numbers.
    record.Field("ShortCutMID", &Info::ShortCutMid)
        .With(TV::StringLengthRange(9, 9), TV::AllowedChar(CharCategory::Letter | CharCategory::Number));
    record.Field<&Info::MailPresetKey>().With(TV::Required());
    record.Field<&Info::BlueprintGuidList>().With(TV::Required());
}

// Ignores the key it is given, so error rows all carry the key "Error" and can't be traced back to
// the request. Their blueprint list is empty.
BlueprintVoteGroupInfo BlueprintVoteGroupTable::CreateErrorInfo(const EventGroupKey&) {
    BlueprintVoteGroupInfo info;
    info.Key = EventGroupKey("Error");
    return info;
}

const RegisterTable<BlueprintVoteGroupTable> registeredBlueprintVoteGroupTable("Event_BlueprintVoteGroup");

}
