/*
 * Binds the rows of events and of their tabs to named fields with rules, and registers both tables
 * under the names of their data. An event lists the keys of its groups, and the event table turns
 * this around once, in its constructor, so that a group leads to its event and to the group before
 * it. Tabs have no such index and are searched row by row.
 */
#include "Data/Tables/Events/EventDataTable.h"

#include "Base/Collections/Lists.h"
#include "Base/Records/TriggerBehaviour.h"
#include "Base/Types/TimeParsing.h"
#include "Data/Tables/Guides/ContentsGuideTable.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Data {

void EventTabInfo::Describe(Record<EventTabInfo>& record) {
    using Self = EventTabInfo;
    record.Field<&Self::Key>().With(TV::Key());
    record.Fields<&Self::Name>();
    record.Field<&Self::EventKey>().With(TV::TableKeyRef<EventDataTable>());
}

bool EventTabTable::Exist(const EventKey& key) const {
    return std::ranges::any_of(*this, [&](const EventTabInfo& tab) { return Contains(tab.EventKey, key); });
}

void EventActiveCondition::Describe(Record<EventActiveCondition>& record) {
    record.Field<&EventActiveCondition::ClearEventKey>().With(TV::TableKeyRef<EventDataTable>());
}

void EventDataInfo::Describe(Record<EventDataInfo>& record) {
    using Self = EventDataInfo;
    record.Field<&Self::Key>().With(TV::Key());
    record.Fields<&Self::Name>();
    record.Field<&Self::EventPageCatalogued>().With(TV::CataloguedTemplate());
    record.Field<&Self::MissionActiveCondition>().With(TV::Required());
    record.Field<&Self::StartDate>().With(TV::DateTimeFormatted());
    record.Field<&Self::EndDate>().With(TV::DateTimeFormatted());
    record.Fields<&Self::EventReferenceType>();
    // Named by hand because the field is in the singular while the member is a list. Its keys may
    // come from any of the three tables.
    record.Field("EventReferenceKey", &Self::EventReferenceKeys)
        .With(TV::MultiTableKeyRef<EventAttendanceGroupTable, EventMissionGroupTable, BlueprintVoteGroupTable>());
    record.Field("GuideContentsKey", &Self::_guideContentsKey).With(TV::FieldValidator<GuideContentsKeyValidator>());
    record.Fields<&Self::AcquisitionGuide>();
}

std::optional<UtcFromTo> EventDataInfo::Period() const {
    // Both ends are needed. A row with only a start or only an end has no period, and IsPeriod is
    // false for it too.
    if (!StartDate || !EndDate) return std::nullopt;
    return UtcFromTo(ToUtcTime(*StartDate), ToUtcTime(*EndDate));
}

std::optional<ContentsGuideOpenInfo> EventDataInfo::ContentsGuideOpenInfo() const {
    // The first element names the behaviour and the second the guide, so fewer than two open
    // nothing. Elements after the second are ignored.
    if (_guideContentsKey.size() < 2) return std::nullopt;
    const bool closesOnAnyPage = _guideContentsKey[0] == EnumName(TriggerBehaviourType::ShowContentsGuide_CloseAnyPage);
    return Data::ContentsGuideOpenInfo{ContentsGuideKey(_guideContentsKey[1]), closesOnAnyPage};
}

// The index has to be built from Rows(), as the parameter has already been moved into the base
// class by then.
EventDataTable::EventDataTable(std::vector<EventDataInfo> rows)
    : DictionaryTable(std::move(rows)),
      _byGroup(IndexRowsByElements<EventDataTable>(Rows(), &EventDataInfo::EventReferenceKeys)) {}

std::optional<EventGroupKey> EventDataTable::GetPrevEventGroup(const EventGroupKey& key) const {
    const std::vector<EventGroupKey>& groups = _byGroup.At(key).EventReferenceKeys;
    // At returns the event that lists the key. With groups A, B and C, the key C has index 2 and
    // gives B, while A has index 0 and gives nothing.
    const int index = IndexOf(groups, key);
    return index > 0 ? std::optional(groups[static_cast<std::size_t>(index) - 1]) : std::nullopt;
}

EventDataInfo EventDataTable::CreateErrorInfo(const EventKey&) {
    EventDataInfo info;
    info.Key = EventKey("Error");
    return info;
}

const RegisterTable<EventTabTable> registeredEventTabTable("Event_TabInfo");
const RegisterTable<EventDataTable> registeredEventDataTable("Event_Data");

}
