/*
 * Declares the panel that lists badges and keeps itself up to date. It refreshes whenever it is
 * enabled and on each refresh signal in between. New marks are cleared only on disabling, so the
 * dots stay through every refresh while the panel is open.
 */
#pragma once

#include <vector>

#include "Base/Time/Fwd.h"
#include "Base/Types/ShopKeys.h"
#include "Data/Preferences/NewMarks.h"
#include "Engine/Core/Event.h"
#include "Engine/Interface/GridView.h"
#include "Engine/Interface/UIText.h"
#include "Features/Collections/Fwd.h"

namespace Nimb::Data {
struct BadgeItemInfo;
}
namespace Nimb::Model {
class BadgeInventory;
}

namespace Nimb::Game {

// The badges that the player has, and those that he can win in this season.
class UIBadgeCollectionBookPanelPresenter : public Component {
public:
    void Refresh();

    void OnEnable() override { Refresh(); }
    // He has seen them all.
    void OnDisable() override { _newBadgeItemRegistry->Clear(); }
    // The subscription's handler holds a bare pointer to this panel, so it must end with it.
    void OnDestroy() override { _refresh.Dispose(); }
    static void Describe(ComponentRecord<UIBadgeCollectionBookPanelPresenter>& record);

private:
    void Construct(SignalBus& signals);
    bool IsOfThisSeason(const Data::BadgeItemInfo& badge) const;
    void ListBadges();
    // As many as there is room for.
    int MinRowCount() const;
    ListViewItem* GetCell(int index);
    void HandleOnClick(BadgeKey badge);

    Handle<GridView> _gridView;
    Handle<UIText> _myBadgeCountText;
    const Data::BadgeItemTable* _badgeItemTable = nullptr;
    const Model::BadgeInventory* _badgeInventory = nullptr;
    // Not const like its neighbours, because OnDisable clears it.
    Data::NewBadgeItemRegistry* _newBadgeItemRegistry = nullptr;
    const SeasonTable* _seasonTable = nullptr;
    const TextRepo* _textRepo = nullptr;
    const IClock* _clock = nullptr;
    Container* _diContainer = nullptr;
    // Grid index to badge, in display order; indexes from its size upward are empty cells. Rebuilt
    // by ListBadges.
    std::vector<BadgeKey> _badgeKeys;
    Subscription _refresh;
};

}
