#pragma once

#include "Engine/Interface/ScrollRect.h"
#include "Features/BlueprintCatalog/Magazine/UIBlueprintMagazineBridgeCellPresenter.h"
#include "Framework/System/SceneObjects/SceneObjectResolverRegistry.h"

namespace Nimb::Game {

// Tells of a new season until the player closes it.
class UIBlueprintMagazineSeasonNotice : public Component {
public:
    Task<> ShowAsync(std::string badge);
    void HandleOnClickClose() { Owner().SetActive(false); }
    static void Describe(ComponentRecord<UIBlueprintMagazineSeasonNotice>& record);

private:
    Handle<Framework::UIElementImageAsync> _badge;
};

// The categories of the magazine side by side. They are made anew whenever the player comes back.
class UIBlueprintMagazineBridgePanelPresenter : public Component, public Framework::ISceneObjectResolver {
public:
    // Scrolls to a category of the game, by its key.
    Task<SceneObject*> GetAsync(std::optional<std::string> argument) override;

    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<UIBlueprintMagazineBridgePanelPresenter>& record);

private:
    using Cell = UIBlueprintMagazineBridgeCellPresenter;

    void AddCell(const CategoryData& category);
    // Null, with a line in the log, when the data names none that there is.
    const SceneObject* FindTemplate(const CategoryData& category) const;
    Task<> FocusAndPlayCellUnlockAsync();
    Task<> ShowSeasonNoticeAsync();
    Task<> ScrollToAsync(const Cell& cell) const;

    Handle<ScrollRect> _scrollRect;
    Handle<SceneObject> _creatorChallengeSuggestion;
    Handle<UIBlueprintMagazineSeasonNotice> _seasonNotice;
    // The first two are those of the server's categories, the second one being smaller.
    std::vector<Handle<SceneObject>> _categoryTemplates;
    Container* _container = nullptr;
    const BlueprintMagazineCategoryTable* _categoryTable = nullptr;
    const CustomMagazineCategoryListRecord* _customCategories = nullptr;
    const CreatorChallengeRecord* _creatorChallengeRecord = nullptr;
    const SeasonTable* _seasonTable = nullptr;
    const IClock* _clock = nullptr;
    const Framework::IFeatureLock* _featureLock = nullptr;
    Framework::InputIgnoreFlag* _inputIgnoreFlag = nullptr;
    PreferenceCollection* _preferences = nullptr;

    std::vector<Handle<Cell>> _categoryPresenters;
    Task<> _focusCellTask;
};

}
