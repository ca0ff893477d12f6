#pragma once

#include <functional>
#include <unordered_map>

#include "Base/Types/Amounts.h"
#include "Base/Types/LevelKeys.h"
#include "Base/Types/PipoKeys.h"
#include "Engine/Rendering/Sprite.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Features/Production/Fwd.h"

namespace Nimb::Game {

// Lets the player see what a change does to the team of a shop: points fly to it, its level rises or falls.
class UIShopTeamMasteryPresenter : public Component {
public:
    // The summary is kept up to date by the panel. The token ends all of it.
    void LoadContents(const ShopProductionSummary& summary, CancellationToken token);

    // Whether some of the staff have risen since the player was here.
    bool HasRisenPipos() const { return !FindOldLevels().empty(); }
    void ShowRisenPipos();
    void ShowPlacement(const PlaceOrRemovePipoResult& result);
    void ShowRemoval(const PlaceOrRemovePipoResult& result);
    void ShowReplacement(const PlaceOrRemovePipoResult& result);
    static void Describe(ComponentRecord<UIShopTeamMasteryPresenter>& record);

private:
    enum class Notice { Hidden, Shown };
    using OldLevels = std::unordered_map<PerkKey, Level>;

    OldLevels FindOldLevels() const;
    TeamMasteryInfo GetOldTeam(const OldLevels& oldLevels) const;
    Task<> PlayRisenPiposAsync(OldLevels oldLevels);
    void CountTeamPoints() const;
    Task<> PlayGainAsync(int slotIndex, MasteryPoint delta);
    Task<> ShowGainAsync(PlaceOrRemovePipoResult result);
    Task<> ShowHiredPipoAsync(PlaceOrRemovePipoResult result);
    // The player has to wait for the effect only when the team is better than ever.
    Task<> RaiseAsync(Level previous, Level current, std::function<Task<>()> playEffect);
    Task<> CelebrateAsync(Level previous, Level current, std::function<Task<>()> playEffect);

    void ShowLevel(Level previous, Level current, Notice notice);
    void TellRise(Level previous, Level current) const;
    void TellFall(Level previous, Level current) const;
    void Tell(const Handle<Sprite>& icon, const TextKey& format, std::optional<Level> level = {}) const;
    void TellTalent(int slotIndex) const;

    Handle<UIShopProductionDetailPresenter> _production;
    Handle<UIShopStaffPipoListPresenter> _staff;
    Handle<Sprite> _teamMasteryLevelUpIcon, _teamMasteryLevelDownIcon, _productionDisabledIcon, _addedPipoSkillIcon;
    const ShopProductionSummarizeService* _summaries = nullptr;
    const ShopBuildingTable* _shops = nullptr;
    const PerkPipoDetailTable* _details = nullptr;
    const TextRepo* _texts = nullptr;
    const IClock* _clock = nullptr;
    GainFlow* _gains = nullptr;
    InterruptionLock* _interruptions = nullptr;
    Framework::UINoticeOpener* _notices = nullptr;
    MasteryLevelUpPopupOpener* _levelUps = nullptr;
    Data::LastCheckedShopMasteryMaxLevelRegistry* _highestLevels = nullptr;
    const Data::LastCheckedPipoLevelInShopRegistry* _lastCheckedLevels = nullptr;
    Framework::ISoundPlayer* _sounds = nullptr;

    const ShopProductionSummary* _summary = nullptr;
    CancellationToken _token;
};

}
