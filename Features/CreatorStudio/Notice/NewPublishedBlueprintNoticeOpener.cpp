/*
 * Shows the notice of a newly published blueprint from start to end. The opener looks up the
 * structure, makes the view in the tooltip layer, and waits until the entrance and a reading time
 * are over. Then an effect flies from where the notice stood, and the studio button reacts when
 * its particles are gone. The view is destroyed however the task ends.
 */
#include "Features/CreatorStudio/Notice/NewPublishedBlueprintNoticeOpener.h"

#include "Base/Interface/Texts.h"
#include "Base/Scenes/Particles.h"
#include "Base/Types/DebugLogger.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/System/UILayerManager.h"
#include "Game/Gains/GainEffectPlayer.h"
#include "Game/Hud/HudViews.h"
#include "Game/Hud/TabBar/TabBarButtons.h"
#include "Game/Hud/TabBar/UIGlobalTabBar.h"
#include "Game/Previews/Buildings/BuildingPreviewImage.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Network/World/StructureModelRecordRepo.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIPublishedNewBlueprintNoti> registeredUIPublishedNewBlueprintNoti;
constexpr DebugLogger noticeLogger("NewPublishedBlueprintNoticeOpener");
}

void UIPublishedNewBlueprintNoti::LoadContents(const PublishedBlueprintRecord& blueprint,
                                               const StructureModelRecord& structure) {
    SetText(_blueprintNameText, blueprint.Name);
    _buildingPreviewImage->LoadBlueprint(structure.StructureModel, blueprint.BuildingKey);
    // Played after the name and picture are set, so that the notice does not come in with old
    // contents.
    _entrance->Play();
}

Task<> UIPublishedNewBlueprintNoti::WaitForCompleteLongTake() {
    constexpr float readingTime = 1.6f;
    // The reading time starts when the entrance is over: an entrance of 0.4 seconds gives a wait
    // of 2 seconds. The wait is bound to the life of this component.
    co_await IfAlive(*this, Delay(_entrance->PlayTime() + readingTime));
}

void UIPublishedNewBlueprintNoti::Describe(ComponentRecord<UIPublishedNewBlueprintNoti>& record) {
    using Self = UIPublishedNewBlueprintNoti;
    record.Fields<&Self::_entrance, &Self::_buildingPreviewImage, &Self::_blueprintNameText>();
}

Task<> NewPublishedBlueprintNoticeOpener::ShowAsync(std::shared_ptr<PublishedBlueprintRecord> blueprint) {
    // Looks only among the structures already fetched, so the caller has to fetch this one before.
    const auto structure = _structures.TryGetStructure(blueprint->Guid);
    // Without a structure there is nothing to preview. The task logs this and ends with no view
    // made.
    if (!structure) co_return noticeLogger.Error("도면 정보 없음 guid : " + blueprint->Guid.ToString());
    const auto* original = AssetCatalog::Instance().Load<SceneObject>("UINewPublishedBlueprintNoti");
    const Handle view(Templates::Instantiate(*original, &_layers[Framework::UILayerType::Tooltip], _diContainer));
    // Serves as a guard: it removes the view when this scope is left, by an exception too. The
    // handle is checked, since the view may already be gone by then.
    const Subscription removed([view] {
        if (view) Destroy(view.Get());
    });
    auto& notice = *view->GetComponent<UIPublishedNewBlueprintNoti>();
    notice.LoadContents(*blueprint, *structure);
    co_await notice.WaitForCompleteLongTake();
    // Read while the notice still stands there, as the start of the flight.
    const Vector3 position = notice.GetTransform().Position();
    ParticleSystem& flight = _gainEffectPlayer.Play(GainEffectType::PublishedBlueprint, {position.x, position.y}, 1, 1);
    // Only hidden here, so that the flight seems to carry it off. The guard above destroys it at
    // the end.
    view->SetActive(false);
    // Zero particles mean that the flight is over, so the button does not move before.
    co_await WaitUntilParticleCount0Async(flight);
    // The button may be missing, and then the task simply ends.
    if (const auto& button = _hudViews.TabBar->CreatorStudioButton) button->SetPunchTrigger();
}

}
