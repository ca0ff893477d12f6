/*
 * Describes and registers the table that is looked up by play event.
 */
#include "Data/Tables/Quests/QuestPlayConditionTable.h"

#include "Base/Records/PlayCondition.h"
#include "Data/Tables/EnumNameForm.h"

namespace Nimb::Data {

void QuestPlayConditionInfo::Describe(Record<QuestPlayConditionInfo>& record) {
    using Self = QuestPlayConditionInfo;
    // The key is written as text, and PlayConditionTypeUtils::Parse turns it into the event.
    auto key = record.Field("key", &Self::Key);
    key.As<EnumNameForm<PlayConditionTypeUtils::Parse>>();
    key.With(TV::Required(), TV::Key());
    record.Fields<&Self::Desc>();
}

const RegisterTable<QuestPlayConditionTable> registeredQuestPlayConditionTable("Quest_Condition");

}
