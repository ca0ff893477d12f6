/*
 * Decides which gates the player can use now, and which of them offers the tutorial draw. Each
 * query reads the clock and the quests afresh, so an answer holds only for the moment it is given
 * and has to be asked for again before acting on it.
 */
#include "Features/Gacha/Pipos/Draws/PipoGates.h"

#include <algorithm>

#include "Base/Time/ClockUtils.h"
#include "Data/Tables/Gacha/PipoGachaChances.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Model/Records/Quests/QuestRecordSet.h"

namespace Nimb::Game {

std::vector<PipoGate> PipoGates::List() const {
    std::vector<PipoGate> open;
    bool isFirstDraw = IsFirstDraw();
    for (const PipoGachaGateInfo& gate : _gates) {
        if (!IsOpen(gate)) continue;
        // Only the first open gate with a tutorial entry gets it. Clearing the flag afterwards
        // leaves all later gates as they are.
        const auto* tutorial = isFirstDraw ? _tutorials.TryGet(gate.Key) : nullptr;
        if (tutorial) {
            open.push_back({tutorial->OverrideGateInfo(gate), tutorial->Key});
            isFirstDraw = false;
        } else {
            open.push_back({gate, std::nullopt});
        }
    }
    return open;
}

bool PipoGates::IsOpen(const PipoGachaGateInfo& gate) const { return gate.IsAvailableAt(ClockUtils::Now(_clock)); }

bool PipoGates::IsOpen(const PipoGachaGateKey& gate) const {
    const PipoGachaGateInfo* found = _gates.TryGetValue(gate);
    return found && IsOpen(*found);
}

std::optional<PipoGachaGateKey> PipoGates::FindFor(PerkKey pipo) const {
    // A Pipo may be listed with weight 0, which can never be drawn, so being listed is not enough.
    const auto brings = [pipo](const PipoGachaChance& chance) { return chance.Pipo == pipo && chance.Weight > 0; };
    for (const PipoGachaGateInfo& gate : _gates) {
        if (IsOpen(gate) && std::ranges::any_of(_chances[gate], brings)) return gate.Key;
    }
    return std::nullopt;
}

bool PipoGates::IsFirstDraw() const {
    // Without a quest in progress, or with one of another group, no draw counts as the first.
    const Model::QuestRecord* quest = _quests.TryGetQuestOnProgress();
    if (!quest || quest->GroupKey() != _settings.Tutorial.PipoGachaQuestGroupKey) return false;
    return std::ranges::any_of(quest->ProgressList(), [](const Model::PlayConditionRecord::Progress& progress) {
        return progress.EventType == PlayEventType::PipoGachaCount && progress.Value == 0;
    });
}

}
