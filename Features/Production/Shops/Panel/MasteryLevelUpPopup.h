/*
 * Pairs the popup for a risen team with the opener through which other code can await it. The
 * opener knows nothing of the view's fields; the two meet in the callback that PromptAsync passes
 * on.
 */
#pragma once

#include "Base/Types/BuildingKeys.h"
#include "Base/Types/LevelKeys.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/Task.h"
#include "Features/Production/Fwd.h"

namespace Nimb::Game {

// The team of a shop is better than ever.
class UIMasteryLevelUpPopupPresenter : public Component {
public:
    void LoadContents(const BuildingKey& buildingKey, Level prevLevel, Level level);
    void HandleOnClose();
    static void Describe(ComponentRecord<UIMasteryLevelUpPopupPresenter>& record);

private:
    Handle<UIText> _buildingNameText, _currentLevelText;
    Handle<SceneObject> _prevMasteryInfoRoot;
    Handle<UIShopMasteryInfoCellPresenter> _prevMasteryInfoCellPresenter, _currentMasteryInfoCellPresenter;
    // Null until injection. LoadContents uses both tables without a check, so it must come later.
    const TextRepo* _texts = nullptr;
    const ShopBuildingTable* _shops = nullptr;
    Framework::IPopupExit* _popupExit = nullptr;
};

class MasteryLevelUpPopupOpener : public Object {
public:
    explicit MasteryLevelUpPopupOpener(Framework::PopupOpener& popupOpener) : _popupOpener(popupOpener) {}
    // Ends when the player has closed it.
    Task<> PromptAsync(BuildingKey buildingKey, Level prevMasteryLevel, Level masteryLevel);

private:
    // Held by reference, so it has to outlive this object.
    Framework::PopupOpener& _popupOpener;
};

}
