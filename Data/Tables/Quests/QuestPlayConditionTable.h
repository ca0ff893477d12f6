/*
 * Pairs play events with the text keys that describe them, in a table looked up by event.
 */
#pragma once

#include "Base/Types/PlayEventType.h"
#include "Base/Types/PlayerKeys.h"
#include "Data/Tables/Table.h"

namespace Nimb::Data {

// How an event is told as the goal of a quest.
struct QuestPlayConditionInfo {
    PlayEventType Key{};
    TextKey Desc;

    std::string ToString() const { return EnumName(Key); }
    static void Describe(Record<QuestPlayConditionInfo>& record);
};

class QuestPlayConditionTable : public DictionaryTable<QuestPlayConditionTable, QuestPlayConditionInfo> {
public:
    using DictionaryTable::DictionaryTable;
    // Keeps the event that was asked for, so that ToString still names it, and leaves the text key
    // empty.
    static QuestPlayConditionInfo CreateErrorInfo(PlayEventType key) { return {key, {}}; }
};

}
