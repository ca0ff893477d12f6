/*
 * Picks the text for a mission: its own override comes first, then the description of its
 * condition. With no condition, or one without a description, the result is empty.
 */
#include "Features/LiveOps/Events/Missions/EventMissionTexts.h"

#include "Data/Tables/Events/EventMissionTables.h"
#include "Data/Texts/TextRepo.h"
#include "Game/Rules/Texts/PlayConditionTextBuilder.h"

namespace Nimb::Game {

std::string DescribeMission(const EventMissionMemberInfo& mission, const PlayConditionTextBuilder& conditionTexts,
                            const TextRepo& texts) {
    if (mission.OverwriteDesc) return texts[*mission.OverwriteDesc];
    const auto& condition = mission.Condition();
    return condition ? conditionTexts.GetConditionDesc(*condition).value_or("") : "";
}

}
