/*
 * Declares the opener of the creator studio. OpenAsync wraps the private PushAsync in a flow, so
 * the loading and pushing are reached only through it.
 */
#pragma once

#include "Engine/Tasks/OneFlow.h"
#include "Features/CreatorStudio/Fwd.h"

namespace Nimb::Game {

enum class CreatorStudioTab { Blueprints, PlayMaps };

// Shows the player all that he has made for others.
class CreatorStudioBridgePanelOpener : public Object {
public:
    CreatorStudioBridgePanelOpener(Framework::PanelOpener& panelOpener, Container& diContainer,
                                   UserPublishedBlueprintRecordRepo& publishedBlueprints,
                                   Network::ICreatorApi& creatorApi, Transactor& transactor)
        : _panelOpener(panelOpener),
          _diContainer(diContainer),
          _publishedBlueprints(publishedBlueprints),
          _creatorApi(creatorApi),
          _transactor(transactor) {}

    // Ends when the studio is open.
    Task<> OpenAsync(CreatorStudioTab tab = CreatorStudioTab::Blueprints) {
        // The tab is captured by value, so the lambda does not depend on this call's parameter
        // still being there.
        return _open.Run([=, this] { return PushAsync(tab); });
    }

private:
    Task<> PushAsync(CreatorStudioTab tab);

    // This and the references below are not owned and must outlive the opener.
    Framework::PanelOpener& _panelOpener;
    Container& _diContainer;
    UserPublishedBlueprintRecordRepo& _publishedBlueprints;
    Network::ICreatorApi& _creatorApi;
    Transactor& _transactor;
    // Shared by all calls to OpenAsync, whichever tab they ask for.
    OneFlow _open;
};

}
