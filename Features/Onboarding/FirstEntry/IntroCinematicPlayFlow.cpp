/*
 * Instantiates a cinematic under a given root and waits for its behaviour to finish, logging both
 * ends. Loading is a separate static step, so a caller can begin it early and pass the running
 * task in.
 */
#include "Features/Onboarding/FirstEntry/IntroCinematicPlayFlow.h"

#include "Base/Types/KeySets.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/Templates.h"
#include "Features/Onboarding/FirstEntry/IntroCinematicBehaviour.h"
#include "Game/Analytics/Events/ClientLogger.h"
#include "Game/Analytics/Events/FunnelLogger.h"

namespace Nimb::Game {

Task<SceneObject*> IntroCinematicPlayFlow::LoadAsync() {
    return AssetCatalog::Instance().LoadAsync<SceneObject>("IntroCinematic");
}

Task<> IntroCinematicPlayFlow::OpenAndWaitIntroCinematicAsync(Task<SceneObject*> film, Transform& root) {
    const Handle parent(root);
    const SceneObject* original = co_await film;
    SceneObject& shown = Templates::Instantiate(*original, &*parent, _diContainer);
    _funnelLoggingService.Log(FunnelLogKeys::BeginIntroMovie);
    const bool isSkipped = co_await shown.GetComponent<IntroCinematicBehaviour>()->WaitForFinish();
    // An empty detail also covers a film destroyed before its Close phase, since that finishes
    // with false too.
    _funnelLoggingService.Log(FunnelLogKeys::EndIntroMovie, isSkipped ? "skip" : "");
    AppsFlyersLogger::Log(AppsFlyerEventName::EndIntroCinematicPlay);
}

}
