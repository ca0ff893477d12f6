/*
 * Opens the list panel for a preset theme, a magazine category or a custom category. Each way in
 * gathers the first blueprints, builds a heading and the decorator that suits their source, and
 * ends in PushAsync. The openings run through the shared _open flow. When there is nothing to
 * show, a theme does nothing, players' blueprints give an alert, and an outdated custom category
 * gives a popup.
 */
#include "Features/BlueprintCatalog/Lists/UIBlueprintListPanelOpener.h"

#include "Base/Time/Calendar.h"
#include "Data/Tables/Blueprints/BlueprintMagazineTables.h"
#include "Data/Tables/Blueprints/BlueprintSettings.h"
#include "Data/Texts/Keys/BlueprintTextKeys.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Engine/Core/Log.h"
#include "Features/BlueprintCatalog/Lists/UIBlueprintListPanelPresenter.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Game/Rules/Blueprints/PresetBlueprintListProvider.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"
#include "Network/Player/UserQueryApi.h"

namespace Nimb::Game {

UIBlueprintListPanelOpener::Decorator UIBlueprintListPanelOpener::ListPresets(
    const std::vector<std::shared_ptr<PresetBlueprintRecord>>& blueprints) const {
    auto decorator = MakeOwned<BlueprintListDecorator>(_lists);
    decorator->AppendInfos(blueprints);
    return decorator;
}

// Heading and decorator come by value, so they live in the coroutine while the panel is being
// pushed. The panel gets them only once it exists.
Task<> UIBlueprintListPanelOpener::PushAsync(BlueprintListHeading heading, Decorator decorator, Guid headTextCategory) {
    auto* panel = co_await _services.PanelOpener.PushAsync<UIBlueprintListPanelPresenter>("UIBlueprintListPanel");
    panel->LoadContents(std::move(heading), std::move(decorator), headTextCategory);
}

Task<> UIBlueprintListPanelOpener::OpenAsync(const BlueprintMagazineCategoryKey& category,
                                             const BlueprintPresetThemeInfo& theme) {
    const auto presets = _services.Presets.GetPresetBlueprints(category, theme);
    if (presets.empty()) return {};
    // The lambda refers to locals, so Run has to call it before this method returns. PushAsync
    // then owns all it needs.
    return _open.Run([&] { return PushAsync(HeadingOf(theme, _services.Texts), ListPresets(presets)); });
}

Task<> UIBlueprintListPanelOpener::OpenAsync(const BlueprintMagazineCategoryInfo& category) {
    const auto presets = _services.Presets.GetPresetBlueprints(category.CategoryKey);
    // Presets come first: players' blueprints are asked for only when the category has none.
    if (!presets.empty()) {
        return _open.Run([&] { return PushAsync(HeadingOf(category, _services.Texts), ListPresets(presets)); });
    }
    // GetBlueprintRankInfosAsync throws for a category without a type, so it is checked here and
    // logged below instead.
    if (TryInferBlueprintType(category.CategoryKey)) return _open.Run([&] { return OpenPlayersAsync(category); });
    Log::Error("[UIBlueprintListPanelOpener] 요청할 수 있는 카테고리가 아닙니다. " + category.CategoryKey.ToString(),
               this);
    return {};
}

// The category is read again after the first await, so it must outlive the task.
Task<> UIBlueprintListPanelOpener::OpenPlayersAsync(const BlueprintMagazineCategoryInfo& category) {
    auto page = co_await _pages.Servant.GetBlueprintRankInfosAsync(category.CategoryKey,
                                                                   _pages.Settings.ListRequestDataCount, "");
    // Checked before the push, so that no empty panel opens.
    if (page.Blueprints.empty()) co_return _services.Alert.Pop(CommonTextKeys::EmptyContentsPoolMessage);
    co_await PushAsync(HeadingOf(category, _services.Texts),
                       MakeOwned<UserBlueprintListDecorator>(_lists, _pages, category.CategoryKey, std::move(page)));
}

Task<> UIBlueprintListPanelOpener::OpenAsync(CustomMagazineCategoryInfoRecord category) {
    return _open.Run([&] { return OpenCustomAsync(std::move(category)); });
}

Task<> UIBlueprintListPanelOpener::OpenCustomAsync(CustomMagazineCategoryInfoRecord category) {
    std::optional<UserInfoRecord> maker;
    // Other types do without the request, and maker stays empty.
    if (category.Type == CustomMagazineCategoryType::HeadTextWithProfile) {
        maker = co_await _services.Users.GetSimpleUserAsync(category.MidForProfile);
    }
    // The same size splits the category into starts and is requested here and by the decorator
    // later. If they differed, blueprints would be skipped or come twice.
    const int pageSize = _pages.Settings.ListRequestDataCount;
    CustomMagazinePages order(category, pageSize, _services.Calendar.Today());
    BlueprintListPanelServant::Records first;
    // A category with a Count of 0 makes no request, yet its panel still opens, with an empty
    // list.
    if (order.HasNext()) {
        const auto page = co_await _pages.Servant.GetCustomMagazineBlueprintListAsync(
            category.CategoryGuid, category.Version, order.NextStart(), pageSize);
        if (!page) {
            co_return co_await _pages.Popups.OpenOkPopupAsync(BlueprintMagazineTextKeys::AskUpdatedCustomCategoryInfo);
        }
        // Take moves the order past this page before the decorator receives it, so the decorator
        // goes on with the second one.
        first = order.Take(*page);
    }
    // A maker exists only for HeadTextWithProfile, so these two types pass on their guid and the
    // rest pass a default one.
    const bool hasHeadText = category.Type == CustomMagazineCategoryType::HeadText || maker;
    co_await PushAsync(HeadingOf(category, maker, _services.Texts, _services.Seasons),
                       MakeOwned<CustomCategoryBlueprintListDecorator>(_lists, _pages, std::move(order), first),
                       hasHeadText ? category.CategoryGuid : Guid());
}

}
