#pragma once

#include "Base/Types/BlockKeys.h"
#include "Features/Gacha/Fwd.h"

namespace Nimb::Game {

// The first draw of new players, which one of their quests asks for. It costs nothing.
class SpecialBlockGachaTutorial : public Object {
public:
    SpecialBlockGachaTutorial(const SpecialBlockGachaTutorialTable& machines, const QuestGroupTable& questGroups,
                              const GeneralSettings& settings, const QuestRecordSet& quests,
                              const Model::SpecialBlockTutorialGachaRecord& record)
        : _machines(machines), _questGroups(questGroups), _settings(settings), _quests(quests), _record(record) {}

    // Whether the next draw on the machine is this one.
    bool Includes(SpecialBlockMachineKey machine) const;

private:
    const SpecialBlockGachaTutorialTable& _machines;
    const QuestGroupTable& _questGroups;
    const GeneralSettings& _settings;
    const QuestRecordSet& _quests;
    const Model::SpecialBlockTutorialGachaRecord& _record;
};

}
