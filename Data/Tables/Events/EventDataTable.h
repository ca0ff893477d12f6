#pragma once

#include "Base/Types/AcquisitionGuide.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/ProgressKeys.h"
#include "Base/Types/UtcFromTo.h"
#include "Data/Tables/Table.h"
#include "Engine/Core/DateTime.h"

namespace Nimb::Data {

struct EventTabInfo {
    EventTabKey Key;
    TextKey Name;
    // In the order in which the tab shows them.
    std::vector<Base::EventKey> EventKey;

    static void Describe(Record<EventTabInfo>& record);
};

class EventTabTable : public RowList<EventTabInfo> {
public:
    using RowList::RowList;
    // Whether some tab shows the event.
    bool Exist(const EventKey& key) const;
};

struct EventActiveCondition {
    // The event opens once this one is cleared.
    std::optional<EventKey> ClearEventKey;

    static void Describe(Record<EventActiveCondition>& record);
};

// Which table holds the groups of an event.
enum class EventReferenceType { AttendanceGroup, MissionGroup, IntroGroup, BlueprintVoteGroup };

struct ContentsGuideOpenInfo {
    ContentsGuideKey Key;
    bool CanCloseOnAnyPage = false;
};

class EventDataInfo {
public:
    EventKey Key;
    TextKey Name;
    // The template of its page.
    std::string EventPageCatalogued;
    EventActiveCondition MissionActiveCondition;
    std::optional<DateTime> StartDate, EndDate;
    Data::EventReferenceType EventReferenceType = Data::EventReferenceType::AttendanceGroup;
    std::vector<EventGroupKey> EventReferenceKeys;
    Base::AcquisitionGuide AcquisitionGuide;

    // Nothing for an event that goes on for good.
    std::optional<UtcFromTo> Period() const;
    bool IsPeriod() const { return Period().has_value(); }
    // Nothing for an event that needs no explanation.
    std::optional<Data::ContentsGuideOpenInfo> ContentsGuideOpenInfo() const;
    static void Describe(Record<EventDataInfo>& record);

private:
    std::vector<std::string> _guideContentsKey;
};

class EventDataTable : public DictionaryTable<EventDataTable, EventDataInfo> {
public:
    // Throws an ArgumentException when two events have the same group.
    explicit EventDataTable(std::vector<EventDataInfo> rows);

    // Throw a KeyNotFoundException for a group without an event.
    const EventKey& GetKeyByGroupKey(const EventGroupKey& key) const { return _byGroup.At(key).Key; }
    // Nothing for the first group of an event.
    std::optional<EventGroupKey> GetPrevEventGroup(const EventGroupKey& key) const;
    static EventDataInfo CreateErrorInfo(const EventKey& key);

private:
    RowIndex<EventGroupKey, EventDataInfo> _byGroup;
};

}
