#pragma once

#include <optional>
#include <vector>

#include "Base/Types/PlayMapKeys.h"
#include "Engine/Interface/GridView.h"
#include "Engine/Tasks/Task.h"
#include "Features/MapEditor/Rules/Fwd.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Data {
class PlayPropAppearanceTable;
struct PlayPropAppearanceInfo;
}

namespace Nimb::Framework {
class Alert;
struct IPopupExit;
}

namespace Nimb::Game {

struct IBlockUnlockedChecker;

// Offers all looks of props: those that players can use, and the rest. Blocks have to be the player's own.
class UIStockAppearanceSelectPopupPresenter : public Component {
public:
    // The values are the states of the tabs.
    enum class PlayPropAppearanceType { Interactable = 0, NonInteractable = 1 };

    // Begins where the last one is. Cancelled when the popup is closed without a choice.
    Task<PlayPropAppearanceKey> PromptAsync(std::optional<PlayPropAppearanceKey> lastSelected);

    void HandleOnClickConfirm();
    void HandleOnSelectInteractable() { SelectPropAppearanceType(PlayPropAppearanceType::Interactable); }
    void HandleOnSelectNonInteractable() { SelectPropAppearanceType(PlayPropAppearanceType::NonInteractable); }

    void OnDestroy() override { _chosen.TrySetCancelled(); }
    static void Describe(ComponentRecord<UIStockAppearanceSelectPopupPresenter>& record);

private:
    using Row = const PlayPropAppearanceInfo*;

    void SelectPropAppearanceType(PlayPropAppearanceType type);
    std::vector<Row> ListLooks(PlayPropAppearanceType type) const;
    bool IsUnlocked(const PlayPropAppearanceInfo& looks) const;
    ListViewItem* GetCell(int index);
    void HandleOnClickCell(int index);
    void ShowSelected();

    Handle<GridView> _loopGridView;
    Handle<Framework::SimpleFSMController> _fsmController, _fsmConfirmButton;
    const PlayPropAppearanceTable* _playPropAppearanceTable = nullptr;
    const IBlockUnlockedChecker* _blockUnlockedChecker = nullptr;
    Framework::Alert* _alert = nullptr;
    Framework::IPopupExit* _popupExit = nullptr;
    Container* _container = nullptr;

    std::vector<Row> _appearanceList;
    std::optional<PlayPropAppearanceKey> _selectedKey;
    CompletionSource<PlayPropAppearanceKey> _chosen;
};

}
