/*
 * Declares four actions that lead to a profile, an attraction, a blueprint or a play map. Each
 * gives its DeepLinkActionType, by which DeepLinkInterruptionHandler picks it, and then goes
 * through calls in a fixed order: ValidateDeepLink with the link's value, AskWillExecuteAsync, and
 * ExecuteAsync with the same value. False from either of the first two ends the link before
 * ExecuteAsync. No field keeps the link between the calls, so the question is asked without its
 * value. They share one DeepLinkVisits and own nothing that they refer to, so those objects must
 * outlive them.
 */
#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/Mail/Fwd.h"
#include "Features/Mail/Links/DeepLinkAction.h"
#include "Game/Openers/PlayMaps.h"

// Where links lead.
namespace Nimb::Game {

class DeepLinkVisits;
class GameModeManager;

class OpenProfileDeepLinkAction : public Object, public IDeepLinkAction {
public:
    using Interfaces = Types<IDeepLinkAction>;
    OpenProfileDeepLinkAction(DeepLinkVisits& visits, IUserProfilePopupOpener& profiles)
        : _visits(visits), _profiles(profiles) {}

    // The handler takes the first action whose type equals that of the link, so two bound actions
    // must not give the same type, or the second would stay hidden.
    DeepLinkActionType ActionType() const override { return DeepLinkActionType::OpenProfile; }
    Task<bool> ValidateDeepLink(std::string args) override;
    Task<bool> AskWillExecuteAsync() override;
    Task<> ExecuteAsync(std::string args) override;

private:
    DeepLinkVisits& _visits;
    IUserProfilePopupOpener& _profiles;
};

class VisitAttractionDeepLinkAction : public Object, public IDeepLinkAction {
public:
    using Interfaces = Types<IDeepLinkAction>;
    VisitAttractionDeepLinkAction(DeepLinkVisits& visits, const VillageRecord& village, Network::ICellApi& cells,
                                  const GameModeManager& gameModes, IBuildingDetailPanelOpener& ownBuildings)
        : _visits(visits), _village(village), _cells(cells), _gameModes(gameModes), _ownBuildings(ownBuildings) {}

    DeepLinkActionType ActionType() const override { return DeepLinkActionType::VisitAttraction; }
    Task<bool> ValidateDeepLink(std::string args) override;
    Task<bool> AskWillExecuteAsync() override;
    Task<> ExecuteAsync(std::string args) override;

private:
    // Ids come by value, so a task that is still waiting does not depend on variables of its
    // caller.
    Task<bool> StandsInVillageOfAsync(Mid owner, SegmentGuid attraction);
    Task<> OpenInVisitedVillageAsync(SegmentGuid attraction);

    DeepLinkVisits& _visits;
    // Const, like the game modes below: through these references the action can read but not
    // change.
    const VillageRecord& _village;
    Network::ICellApi& _cells;
    const GameModeManager& _gameModes;
    IBuildingDetailPanelOpener& _ownBuildings;
};

class OpenBlueprintDeepLinkAction : public Object, public IDeepLinkAction {
public:
    using Interfaces = Types<IDeepLinkAction>;
    OpenBlueprintDeepLinkAction(DeepLinkVisits& visits, Network::IBlueprintApi& blueprints,
                                const UserPublishedBlueprintRecordRepo& ownBlueprints, IGoToBlueprintInfoService& ways)
        : _visits(visits), _blueprints(blueprints), _ownBlueprints(ownBlueprints), _ways(ways) {}

    DeepLinkActionType ActionType() const override { return DeepLinkActionType::OpenBlueprint; }
    Task<bool> ValidateDeepLink(std::string args) override;
    Task<bool> AskWillExecuteAsync() override;
    Task<> ExecuteAsync(std::string args) override;

private:
    Task<bool> IsOnSaleAsync(Mid maker, BlueprintGuid blueprint);

    DeepLinkVisits& _visits;
    Network::IBlueprintApi& _blueprints;
    const UserPublishedBlueprintRecordRepo& _ownBlueprints;
    IGoToBlueprintInfoService& _ways;
};

class OpenPlayMapDeepLinkAction : public Object, public IDeepLinkAction {
public:
    using Interfaces = Types<IDeepLinkAction>;
    OpenPlayMapDeepLinkAction(DeepLinkVisits& visits, Network::IMultiPlayApi& playMaps, Optional<IPlayMapSearch> search)
        : _visits(visits), _playMaps(playMaps), _search(search) {}

    DeepLinkActionType ActionType() const override { return DeepLinkActionType::OpenPlayMap; }
    Task<bool> ValidateDeepLink(std::string args) override;
    Task<bool> AskWillExecuteAsync() override;
    Task<> ExecuteAsync(std::string args) override;

private:
    DeepLinkVisits& _visits;
    Network::IMultiPlayApi& _playMaps;
    // Unlike the references above, this one may be absent, so it has to be checked before it is
    // used.
    const Optional<IPlayMapSearch> _search;
};

}
