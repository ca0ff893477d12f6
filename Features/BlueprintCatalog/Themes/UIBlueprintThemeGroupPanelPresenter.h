/*
 * Declares the panel that shows the themes of a magazine category, its cells, and the opener
 * through which other code brings it up. Category and theme travel from the opener's row through
 * the panel into each cell, which keeps them until it is clicked. Panel and cell get their
 * collaborators by injection, so these are null until then and LoadContents must come later.
 */
#pragma once

#include "Engine/Interface/GridView.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/Task.h"
#include "Features/BlueprintCatalog/Fwd.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"

namespace Nimb::Game {

class BlueprintThemeGroupPanelOpener : public Object {
public:
    explicit BlueprintThemeGroupPanelOpener(Framework::PanelOpener& panelOpener) : _panelOpener(panelOpener) {}

    // The row is that of its table.
    Task<> OpenAsync(TextKey title, const BlueprintOverrideDataInfo& overrideDataInfo);

private:
    // Held by reference, so it must outlive this opener and any opening that is under way.
    Framework::PanelOpener& _panelOpener;
};

// The themes of a category of the magazine.
class UIBlueprintThemeGroupPanelPresenter : public Component {
public:
    void LoadContents(const TextKey& title, const BlueprintOverrideDataInfo& overrideDataInfo);
    static void Describe(ComponentRecord<UIBlueprintThemeGroupPanelPresenter>& record);

private:
    ListViewItem* GetCell(GridView& view, int index) const;

    Handle<UICommonTitlePresenter> _title;
    Handle<GridView> _loopGridView;
    // Passed on to the cells, which get their own members from it.
    Container* _container = nullptr;
    const BlueprintPresetThemeTable* _themeTable = nullptr;
    const TextRepo* _textRepo = nullptr;
    const GeneralSettings* _generalSettings = nullptr;

    BlueprintMagazineCategoryKey _category;
    // The themes left after filtering, at the same index as their cells. They point into
    // _themeTable and are not owned.
    std::vector<const BlueprintPresetThemeInfo*> _presetThemeInfos;
};

class UIBlueprintThemeCellPresenter : public Component {
public:
    void LoadContents(const BlueprintMagazineCategoryKey& category, const BlueprintPresetThemeInfo& theme);
    void HandleOnClick();
    static void Describe(ComponentRecord<UIBlueprintThemeCellPresenter>& record);

private:
    // Does not look at the level; HandleOnClick does that first.
    Task<> OpenAsync();

    Handle<UIText> _titleText, _blueprintCount, _requireLevelText;
    Handle<Framework::UIElementImageAsync> _image;
    // Its states: open, and locked.
    Handle<Framework::SimpleFSMController> _simpleFSMController;
    Handle<SceneObject> _newDot;
    const UserRecord* _userRecord = nullptr;
    const TextRepo* _textRepo = nullptr;
    UIBlueprintListPanelOpener* _listPanelOpener = nullptr;
    Framework::Alert* _alert = nullptr;
    NewBlueprintPresetThemeRegistry* _newBlueprintPresetThemeRegistry = nullptr;

    BlueprintMagazineCategoryKey _categoryKey;
    // Null until LoadContents has run, and a click reads it without asking. Not owned.
    const BlueprintPresetThemeInfo* _theme = nullptr;
};

}
