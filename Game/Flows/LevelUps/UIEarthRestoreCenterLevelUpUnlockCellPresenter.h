/*
 * Declares the cell that shows a single unlock in the level-up popup. LoadContents is its entry,
 * the private Show overloads handle one kind of unlock each, and HandleOnClickCell uses the
 * tooltip keys they leave behind.
 */
#pragma once

#include "Data/Texts/TextKeys.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Interface/UIText.h"
#include "Game/Flows/LevelUps/EarthRestoreCenterUnlockChecker.h"

namespace Nimb::Game {

// One thing that a new level brings. A tap tells more of it.
class UIEarthRestoreCenterLevelUpUnlockCellPresenter : public Component {
public:
    void LoadContents(const UnlockInfoHolder& info);
    void HandleOnClickCell();
    static void Describe(ComponentRecord<UIEarthRestoreCenterLevelUpUnlockCellPresenter>& record);

private:
    // The values are cast to int as state numbers of _simpleFSMController: SiteGroup is 0 and
    // ExtendedHome is 3. Reordering them changes which state a cell shows.
    enum class CellState { SiteGroup, NewBuilding, Contents, ExtendedHome };

    void Show(const ContentsUnlockInfoHolder& contents);
    void Show(const SiteUnlockInfoHolder&);
    void Show(const NewBuildingUnlockInfoHolder& building);
    void Show(const ExtendBuildingUnlockInfoHolder& home);
    // The four overloads above end up here for the parts that all kinds share.
    void Show(CellState state, const TextKey& name, const TextKey& tooltipTitle, const TextKey& tooltipMessage);

    Handle<Framework::SimpleFSMController> _simpleFSMController;
    Handle<UIText> _nameText;
    Handle<BuildingPreviewImage> _buildingPreview;
    Handle<Framework::UIElementImageAsync> _buildingIconImage;
    Handle<Framework::UIElementImageAsync> _itemIconImage;
    Handle<RectTransform> _tooltipTarget;
    const TextRepo* _textRepo = nullptr;
    const BuildingTable* _buildingTable = nullptr;
    Framework::UICommonTooltipOpener* _uiCommonTooltipOpener = nullptr;
    Later<Framework::BuildingThumbnailLoader> _buildingThumbnails;
    Later<Framework::ItemIconLoader> _itemIcons;
    // Both keys are written by the shared Show and read on a tap.
    TextKey _tooltipTitleTextKey;
    TextKey _tooltipMessageTextKey;
};

}
