/*
 * Declares the buttons that lead from the magazine into its categories, and the lock that can
 * cover them. The base class holds what they have in common: the feature that gates them, the
 * unlock animation, the dot and the answer to a click. A derived class fills itself in
 * LoadContents, by way of LoadPreset or LoadCustom, and decides through IsNew, CanOpen and Open
 * what is particular to it. LoadContents has to run before anything else is asked of a button.
 */
#pragma once

#include "Data/Tables/Interface/ManagedFeatureTable.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/Task.h"
#include "Features/BlueprintCatalog/Magazine/CategoryData.h"
#include "Framework/Looks/CustomTweens/GroupTweener.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Widgets/Timers/UIElementTimer.h"

// The buttons of the magazine.
namespace Nimb::Game {

// Lies over a category that the player has not reached yet, and leaves before his eyes once he has.
class UIBlueprintMagazineBridgeCellLock : public Component {
public:
    void LoadContents(std::optional<Level> requiredLevel);
    // Expects LoadContents to have shown the lock, and is done once the lock is hidden again.
    Task<> PlayAsync();
    static void Describe(ComponentRecord<UIBlueprintMagazineBridgeCellLock>& record);

private:
    Handle<Framework::UIElementRequireHomeLevel> _uiElementRequireHomeLevel;
    Handle<Framework::GroupTweenerBehaviour> _unlockTweener;
};

class UIBlueprintMagazineBridgeCellPresenter : public Component {
public:
    virtual void LoadContents(const CategoryData& category) = 0;
    // Nothing for a category of the server.
    const std::optional<BlueprintMagazineCategoryKey>& CategoryKey() const { return _categoryKey; }
    // True from LoadPreset until the animation starts, so whoever wants to scroll to the cell must
    // ask before playing it.
    bool IsUnlockedRecently() const { return _isUnlockedRecently; }
    // Then a dot tells that the player has not looked at it.
    Task<> PlayRecentlyUnlockedAnimation();
    void HandleOnClick();
    static void Describe(ComponentRecord<UIBlueprintMagazineBridgeCellPresenter>& record);

protected:
    // Asked when the dot is set, after the animation, and not again on a click.
    virtual bool IsNew() const = 0;
    // An override should still ask this one, or the button would open while its feature is locked.
    virtual bool CanOpen() const { return !IsLocked(); }
    // Called by HandleOnClick only after CanOpen has said yes.
    virtual void Open() = 0;

    // Sets the key, the feature, the name and the lock. The picture is left to the derived class.
    void LoadPreset(const BlueprintMagazineCategoryInfo& category);
    void LoadCustom(const std::string& title);
    const TextRepo& Texts() const { return *_textRepo; }
    Framework::UIElementImageAsync& Image() const { return *_image; }

private:
    bool IsLocked() const;

    Handle<Framework::UIElementImageAsync> _image;
    Handle<UIText> _name;
    Handle<SceneObject> _newDot;
    Handle<UIBlueprintMagazineBridgeCellLock> _bridgeCellLock;
    const TextRepo* _textRepo = nullptr;
    const Framework::IFeatureLock* _featureLock = nullptr;
    BlueprintMagazineCategoryUnlockedState* _unlockedState = nullptr;
    const ManagedFeatureTable* _managedFeatureTable = nullptr;
    const ContentsUnlockFlagTable* _contentsUnlockFlagTable = nullptr;
    const GeneralSettings* _generalSettings = nullptr;
    Framework::Alert* _alert = nullptr;
    Framework::ISoundPlayer* _soundPlayer = nullptr;

    // Set by LoadPreset alone. The panel looks cells up by it, so those of the server cannot be
    // found that way.
    std::optional<BlueprintMagazineCategoryKey> _categoryKey;
    // What IsLocked asks about; it means nothing until one of the two Load methods has set it.
    ManagedFeature _managedFeature;
    bool _isUnlockedRecently = false;
};

// Leads to a list.
class UIBlueprintMagazineBridgeCellPresenter_Normal : public UIBlueprintMagazineBridgeCellPresenter {
public:
    void LoadContents(const CategoryData& category) override;
    static void Describe(ComponentRecord<UIBlueprintMagazineBridgeCellPresenter_Normal>& record);

private:
    bool IsNew() const override;
    bool CanOpen() const override;
    void Open() override;
    // Takes the address by value, because the coroutine outlives the list of categories from which
    // it was loaded.
    Task<> ShowDownloadAsync(std::string url) const;
    // Without an end the whole timer group is hidden.
    void ShowTime(const std::optional<UtcTime>& endTime) const;

    Handle<SceneObject> _timerGroup, _loading;
    Handle<Framework::UIElementTimer> _timer;
    Handle<Framework::UIElementImageAsync> _seasonBadgeImageAsync;
    const Calendar* _calendar = nullptr;
    const SeasonTable* _seasonTable = nullptr;
    BlueprintMagazineCategoryImageRepo* _imageRepo = nullptr;
    NewBlueprintCategoryRegistry* _newBlueprintCategoryRegistry = nullptr;
    UIBlueprintListPanelOpener* _listPanelOpener = nullptr;

    // Kept for later clicks. The record of a server's category is copied, while PresetInfo goes on
    // pointing into the table.
    CategoryData _categoryData;
};

// Leads to several themes, one of which it shows.
class UIBlueprintMagazineBridgeCellPresenter_ThemeGroup : public UIBlueprintMagazineBridgeCellPresenter {
public:
    void LoadContents(const CategoryData& category) override;
    static void Describe(ComponentRecord<UIBlueprintMagazineBridgeCellPresenter_ThemeGroup>& record);

private:
    bool IsNew() const override;
    void Open() override;

    const UserRecord* _userRecord = nullptr;
    const BlueprintOverrideDataTable* _overrideDataTable = nullptr;
    const BlueprintPresetThemeTable* _themeTable = nullptr;
    NewBlueprintPresetThemeRegistry* _newBlueprintPresetThemeRegistry = nullptr;
    BlueprintThemeGroupPanelOpener* _themeGroupPanelOpener = nullptr;

    // Taken from PresetInfo and used at once, so this button must not be given a category of the
    // server.
    const BlueprintMagazineCategoryInfo* _category = nullptr;
    // Null when no row names the category; then there is no dot and a click opens nothing.
    const BlueprintOverrideDataInfo* _overrideDataInfo = nullptr;
};

}
