/*
 * Declares three ways to open a list of blueprints: from a category row, from a category key with
 * one of its themes, and from a custom category record. The private steps pass on a
 * BlueprintListHeading and an owned decorator, the pair that
 * UIBlueprintListPanelPresenter::LoadContents takes.
 */
#pragma once

#include "Engine/Tasks/OneFlow.h"
#include "Features/BlueprintCatalog/Lists/BlueprintListHeading.h"
#include "Features/BlueprintCatalog/Lists/PagedBlueprintListDecorators.h"

namespace Nimb::Game {

// Shows the blueprints of a category or of a theme. The first ones are there before the panel is.
class UIBlueprintListPanelOpener : public Object {
public:
    struct Services {
        Framework::PanelOpener& PanelOpener;
        PresetBlueprintListProvider& Presets;
        Network::IUserQueryApi& Users;
        const Base::Calendar& Calendar;
        const TextRepo& Texts;
        const SeasonTable& Seasons;
        Framework::Alert& Alert;
    };

    UIBlueprintListPanelOpener(const Services& services, const BlueprintListDecorator::Services& lists,
                               const PagedBlueprintListDecorator::PageServices& pages)
        : _services(services), _lists(lists), _pages(pages) {}

    // The rows are those of the tables.
    Task<> OpenAsync(const BlueprintMagazineCategoryInfo& category);
    Task<> OpenAsync(const BlueprintMagazineCategoryKey& category, const BlueprintPresetThemeInfo& theme);
    // Taken by value, so the task can own the record across its waits. The overloads above take
    // references, which must stay alive for as long as the task uses them.
    Task<> OpenAsync(CustomMagazineCategoryInfoRecord category);

private:
    using Decorator = Owned<BlueprintListDecorator>;

    Task<> OpenPlayersAsync(const BlueprintMagazineCategoryInfo& category);
    Task<> OpenCustomAsync(CustomMagazineCategoryInfoRecord category);
    Task<> PushAsync(BlueprintListHeading heading, Decorator decorator, Guid headTextCategory = {});
    Decorator ListPresets(const std::vector<std::shared_ptr<PresetBlueprintRecord>>& blueprints) const;

    // These three refer to the caller's bundles and copy nothing, so the bundles must outlive the
    // opener.
    const Services& _services;
    const BlueprintListDecorator::Services& _lists;
    const PagedBlueprintListDecorator::PageServices& _pages;
    OneFlow _open;
};

}
