#pragma once

#include <optional>
#include <vector>

#include "Engine/Core/Event.h"
#include "Engine/Interface/ListView.h"
#include "Features/Gacha/Fwd.h"
#include "Features/Gacha/Pipos/Draws/PipoGates.h"

namespace Nimb::Model {
struct VariousUrlCollectionConfig;
}

namespace Nimb::Game {

class UIPerkPipoGachaBannerCell;
class UIPerkPipoGachaDisplayPresenter;

// All gates that are open, and the chosen one in large.
class UIPerkPipoGachaMainPanelPresenter : public Component {
public:
    // Chooses the first one, or that of the player's first draw, unless the given one is open.
    void LoadContents(const std::optional<PipoGachaGateKey>& initialGateKey);
    // A page outside the game.
    void HandleOnMoveToGachaProbability();

    void OnAwake() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UIPerkPipoGachaMainPanelPresenter>& record);

private:
    void Select(PipoGachaGateKey gate);
    void HandleOnPlayingStateChanged(bool playing);
    ListViewItem* OnGetItemByIndex(int index);
    void ReloadCellContents(int index);
    void Load(UIPerkPipoGachaBannerCell& cell, int index) const;
    // -1 for one that is closed.
    int IndexOf(const PipoGachaGateKey& gate) const;
    int FindFirstDraw() const;

    Handle<ListView> _bannerList;
    Handle<UIPerkPipoGachaDisplayPresenter> _displayPresenter;
    Handle<Animator> _panelAnimator;
    // Set while new Pipos are shown.
    std::string _parameter;
    const PipoGates* _gates = nullptr;
    const SeasonTable* _seasonTable = nullptr;
    const Model::VariousUrlCollectionConfig* _variousUrlCollectionConfig = nullptr;
    GameEventBus* _gameEvents = nullptr;
    Container* _container = nullptr;

    std::vector<PipoGate> _validGateList;
    int _selectedIndex = 0;
    Subscription _playing;
};

}
