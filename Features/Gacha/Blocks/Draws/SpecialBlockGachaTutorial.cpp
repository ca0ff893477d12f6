/*
 * Decides whether a machine's next draw is the tutorial one, from the table of tutorial machines,
 * the player's record and his quests.
 */
#include "Features/Gacha/Blocks/Draws/SpecialBlockGachaTutorial.h"

#include "Data/Tables/Gacha/SpecialBlockGachaTables.h"
#include "Data/Tables/Quests/QuestGroupTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Model/Records/Quests/QuestRecordSet.h"
#include "Model/Records/Shops/SpecialBlockGachaRecords.h"

namespace Nimb::Game {

bool SpecialBlockGachaTutorial::Includes(SpecialBlockMachineKey machine) const {
    // All three must hold; once the record says complete, the quest no longer matters.
    return _machines.Contains(machine) && !_record.IsCompleteTutorialGacha &&
           _quests.IsOnProgress(_questGroups.ToQuestKey(_settings.Tutorial.SpecialBlockGachaQuest));
}

}
