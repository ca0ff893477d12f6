/*
 * Declares the opener of the magazine's bridge panel and an action that runs it. The opener
 * remembers when it last asked for categories, so one instance has to serve repeated openings for
 * that time to be of use.
 */
#pragma once

#include "Base/Scenes/Actions.h"
#include "Base/Types/TimeValues.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/BlueprintCatalog/Fwd.h"
#include "Game/Openers/Blueprints.h"

namespace Nimb::Game {

class BlueprintMagazineBridgePanelOpener : public Object, public IBlueprintMagazineBridgePanelOpener {
public:
    using Interfaces = Types<IBlueprintMagazineBridgePanelOpener>;
    BlueprintMagazineBridgePanelOpener(Framework::PanelOpener& panelOpener, Network::IBlueprintMagazineApi& api,
                                       Transactor& transactor, const IClock& clock)
        : _panelOpener(panelOpener), _api(api), _transactor(transactor), _clock(clock) {}

    Task<SceneObject*> OpenAsync() override;
    Task<> PromptAsync() override;

private:
    Framework::PanelOpener& _panelOpener;
    Network::IBlueprintMagazineApi& _api;
    Transactor& _transactor;
    const IClock& _clock;
    /* Has its default value until the first request succeeds, and that value is what the first
       request sends. */
    UtcTime _lastUpdateTime;
};

class OpenBlueprintMagazineBridgePanelActionBehaviour : public ActionBehaviour {
public:
    /* The task is not awaited, so Execute returns before the categories have arrived and the panel
       is pushed. */
    void Execute() override { _blueprintMagazineBridgePanelOpener->OpenAsync(); }
    static void Describe(ComponentRecord<OpenBlueprintMagazineBridgePanelActionBehaviour>& record);

private:
    IBlueprintMagazineBridgePanelOpener* _blueprintMagazineBridgePanelOpener = nullptr;
};

}
