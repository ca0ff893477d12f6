#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/BuildingCatalog/List/BuildingCatalogThumbnailListDecorator.h"
#include "Game/Rules/Blueprints/BlueprintItemRecordRepo.h"
#include "Network/World/StructureModelRecordRepo.h"

namespace Nimb::Game {

// Other ways to an attraction than a blueprint that the player has. Each is there as soon as its feature is.
struct BuildingCatalogSuggestions {
    const Optional<IBlueprintMagazineBridgePanelOpener> Magazine;
    const Optional<ICreatorChallengeFlow> Challenge;
    const Optional<IEmptyAttractionCatalogPanelOpener> EmptyPlots;

    BuildingCatalogSuggestions(Optional<IBlueprintMagazineBridgePanelOpener> magazine,
                               Optional<ICreatorChallengeFlow> challenge,
                               Optional<IEmptyAttractionCatalogPanelOpener> emptyPlots)
        : Magazine(magazine), Challenge(challenge), EmptyPlots(emptyPlots) {}

    bool Any() const { return Magazine || Challenge || EmptyPlots; }
};

// The player's blueprints, whose blocks arrive page by page as he scrolls.
class BuildingCatalogThumbnailListDecorator_Blueprint : public BuildingCatalogThumbnailListDecorator {
public:
    struct BlueprintServices {
        SignalBus& PanelSignals;
        BlueprintItemRecordRepo& Blueprints;
        Network::StructureModelRecordRepo& Structures;
        const BuildingCatalogSuggestions& Suggestions;
    };

    BuildingCatalogThumbnailListDecorator_Blueprint(const Services& services,
                                                    const BlueprintServices& blueprintServices, ListView& list,
                                                    OnSelectItem onSelectItem, std::function<void()> onSelectSuggestion,
                                                    BlueprintItemSortType sortType);

    BlueprintItemSortType CurrentSortType() const { return _sortType; }
    void SetSortType(BlueprintItemSortType sortType);
    // The place of the first one in the current order, also of one that is not loaded yet; -1 when there is none.
    int IndexOf(BlueprintSource source) const;

    int TotalItemCount() const override { return _blueprints.Blueprints.TotalCount(); }
    bool UsedSuggestionCell() const override { return _blueprints.Suggestions.Any(); }
    ListViewItem* OnGetItemByRowColumn(int index) override;

private:
    bool ShouldRequest() const { return std::ssize(Items()) < TotalItemCount(); }
    bool HasLastCell() const override { return ShouldRequest() || (UsedSuggestionCell() && !Items().empty()); }
    void Fill();
    // Tells the panel that there are other entries.
    void RequestRefresh(ListPosition position) const;
    Task<> RequestAsync();
    Task<> RequestAdditionalDataAndUpdateAsync();

    const BlueprintServices& _blueprints;
    const std::function<void()> _onSelectSuggestion;
    BlueprintItemSortType _sortType;
    OneFlow _request;
    Subscription _deletion;
};

}
