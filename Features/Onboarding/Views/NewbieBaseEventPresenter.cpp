/*
 * Shows the home being built: the camera is linked to the home segment, a construction box is
 * completed there, the home is initialized, and the box is activated before the popup exits. Play
 * drives this and awaits BuildAsync, which awaits InitializeHomeAsync between the two animations.
 * The box is created under a root object that is made in OnAwake and destroyed in OnDestroy, so
 * Play has to run between them.
 */
#include "Features/Onboarding/Views/NewbieBaseEventPresenter.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Game/Travel/Focus/SegmentFocusCameraFactory.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/HomeApi.h"
#include "World/Buildings/ConstructionBoxAnimator.h"
#include "World/Buildings/ConstructionBoxFactory.h"

namespace Nimb::Game {

void NewbieBaseEventPresenter::OnAwake() { _root = SceneObject::Create("NewbieBaseConstructionBoxRoot"); }
void NewbieBaseEventPresenter::OnDestroy() { Destroy(_root.Get()); }

Task<> NewbieBaseEventPresenter::Play() {
    const XZ center(_coords->ToFloating(_segments->Home->Center()));
    const FocusCameraLink camera = _cameras->Create(center, _cameraDistance, _viewportOffset);
    camera.Ownership.Link();
    // Has its own copy of the link, so that unlinking the camera at the end of the coroutine does
    // not read this component.
    const Subscription released([link = camera.Ownership] { link.Unlink(); });
    co_await IfAlive(*this, Delay(_segmentFocusDelay));
    co_await IfAlive(*this, BuildAsync());
    _popupExit->ExitAsync();
}

Task<> NewbieBaseEventPresenter::BuildAsync() {
    const Model::SegmentRecord& home = *_segments->Home;
    SceneObject& box = _boxes->Create(home, _root->GetTransform());
    // The same center that the camera aims at in Play, with the height set to zero.
    box.GetTransform().SetPosition(XZ(_coords->ToFloating(home.Center())).X0Z());
    const Handle construction(box.GetComponent<ConstructionBoxAnimator>());
    construction->SetSize(home.Size());
    co_await IfAlive(*this, Delay(_constructionStartDelay));
    construction->PlayComplete();
    co_await IfAlive(*this, Delay(_constructionCompleteDelay));
    // The activation waits for this, so the box stays completed for as long as the request takes.
    co_await IfAlive(*this, InitializeHomeAsync());
    construction->PlayActivate();
    co_await IfAlive(*this, Delay(_constructionActivateDelay));
}

Task<> NewbieBaseEventPresenter::InitializeHomeAsync() {
    // Skips the commit and the two frames below, and BuildAsync goes straight on to the
    // activation.
    if (_segments->Home->StructureModified()) co_return;
    co_await IfAlive(*this, CommitAsync(*_transactor, _homeApi->InitHomeAsync()));
    // The home stands by then.
    for (int i = 0; i < 2; ++i) co_await IfAlive(*this, NextFrame());
}

void NewbieBaseEventPresenter::Describe(ComponentRecord<NewbieBaseEventPresenter>& record) {
    using Self = NewbieBaseEventPresenter;
    record
        .Fields<&Self::_viewportOffset, &Self::_cameraDistance, &Self::_segmentFocusDelay,
                &Self::_constructionStartDelay, &Self::_constructionCompleteDelay, &Self::_constructionActivateDelay>();
    record.Injects<&Self::_segments, &Self::_coords, &Self::_cameras, &Self::_boxes, &Self::_homeApi,
                   &Self::_transactor, &Self::_popupExit>();
}

namespace {
const RegisterComponent<NewbieBaseEventPresenter> registeredNewbieBaseEventPresenter;
}

}
