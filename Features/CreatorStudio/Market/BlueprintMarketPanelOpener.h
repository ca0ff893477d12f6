/*
 * Declares the opener of a creator's market. OpenAsync is the way in and sends each request
 * through one shared flow to PushAsync, which loads the data and then pushes the panel. ListFirst
 * needs no opener, as it works on its arguments alone.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/CreatorStudio/Fwd.h"
#include "Game/Openers/Screens.h"
#include "Model/Records/Players/UserSummaries.h"

namespace Nimb::Game {

class BlueprintMarketPanelOpener : public Object, public IBlueprintMarketPanelOpener {
public:
    using Interfaces = Types<IBlueprintMarketPanelOpener>;
    BlueprintMarketPanelOpener(Container& diContainer, Framework::PanelOpener& panelOpener,
                               PublishedBlueprintRecordRepoCache& blueprints,
                               Network::StructureModelRecordRepo& structures, Network::IBlueprintApi& blueprintApi)
        : _diContainer(diContainer),
          _panelOpener(panelOpener),
          _blueprints(blueprints),
          _structures(structures),
          _blueprintApi(blueprintApi) {}

    Task<> OpenAsync(const UserInfoRecord& owner, std::optional<BlueprintGuid> focus) override {
        // The lambda copies owner and focus, since the owner comes in by reference and need not
        // live as long as the task.
        return _open.Run([this, owner, focus] { return PushAsync(owner, focus); });
    }
    // What stands around the blueprint in focus, or first.
    static std::vector<BlueprintGuid> ListFirst(const PublishedBlueprintRecordSet& blueprints,
                                                std::optional<BlueprintGuid> focus);

private:
    using Records = std::shared_ptr<PublishedBlueprintRecordSet>;

    // Takes both by value: a coroutine keeps such parameters in its own frame, so they outlast
    // each wait.
    Task<> PushAsync(UserInfoRecord owner, std::optional<BlueprintGuid> focus);
    // It may not be for sale any more.
    Task<> AddAsync(Records records, BlueprintGuid guid);

    // The services are held by reference and have to outlive the opener.
    Container& _diContainer;
    Framework::PanelOpener& _panelOpener;
    PublishedBlueprintRecordRepoCache& _blueprints;
    Network::StructureModelRecordRepo& _structures;
    Network::IBlueprintApi& _blueprintApi;
    OneFlow _open;
};

}
