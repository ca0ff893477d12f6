/*
 * Declares the popup that pages through a list of badges. The list and the selected index are its
 * own state, while tables, inventory and texts are injected and must be there before LoadContents.
 */
#pragma once

#include <vector>

#include "Base/Types/ShopKeys.h"
#include "Engine/Interface/UIText.h"
#include "Features/LiveOps/Achievements/Fwd.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Model {
class BadgeInventory;
}

namespace Nimb::Game {

// One badge of a list, through which the player pages.
class UIBadgeDetailPopupPresenter : public Component {
public:
    void LoadContents(std::vector<BadgeKey> badgeKeys, int selectedIndex);
    // Neither click checks the range, since Show ignores an index outside the list.
    void OnClickPrev() { Show(_selectedIndex - 1); }
    void OnClickNext() { Show(_selectedIndex + 1); }
    static void Describe(ComponentRecord<UIBadgeDetailPopupPresenter>& record);

private:
    // The numbers are passed to the main controller as state numbers, so they have to match its
    // states and must not be closed up to 0 to 3.
    enum class State { NotOwned = 0, Owned = 2, NotOwnedSeasonal = 4, OwnedSeasonal = 5 };

    void Show(int index);
    void ShowSeason(const SeasonKey& key);
    void ShowAcquireDate(BadgeKey badge);

    Handle<Framework::SimpleFSMController> _mainFSMController, _gradeFSMController;
    Handle<Framework::UIElementImageAsync> _iconImage, _seasonTitleImage;
    Handle<UIText> _titleText, _seasonPeriodText, _howToGetText, _descText, _acquireDateText;
    Handle<SceneObject> _previousButton, _nextButton;
    const BadgeItemTable* _badgeItemTable = nullptr;
    const SeasonTable* _seasonTable = nullptr;
    const Model::BadgeInventory* _badgeInventory = nullptr;
    const TextRepo* _textRepo = nullptr;

    std::vector<BadgeKey> _badgeKeys;
    // An index into _badgeKeys, changed in Show after its range check. It says nothing while the
    // list is empty.
    int _selectedIndex = 0;
};

}
