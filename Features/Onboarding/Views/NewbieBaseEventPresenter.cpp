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
#include "Network/World/TownApis.h"
#include "World/Buildings/ConstructionBoxAnimator.h"
#include "World/Buildings/ConstructionBoxFactory.h"

namespace Nimb::Game {

void NewbieBaseEventPresenter::OnAwake() { _root = SceneObject::Create("NewbieBaseConstructionBoxRoot"); }
void NewbieBaseEventPresenter::OnDestroy() { Destroy(_root.Get()); }

Task<> NewbieBaseEventPresenter::Play() {
    const XZ center(_coords->ToFloating(_segments->Home->Center()));
    const FocusCameraLink camera = _cameras->Create(center, _cameraDistance, _viewportOffset);
    camera.Ownership.Link();
    const Subscription released([link = camera.Ownership] { link.Unlink(); });
    co_await IfAlive(*this, Delay(_segmentFocusDelay));
    co_await IfAlive(*this, BuildAsync());
    _popupExit->ExitAsync();
}

Task<> NewbieBaseEventPresenter::BuildAsync() {
    const Model::SegmentRecord& home = *_segments->Home;
    SceneObject& box = _boxes->Create(home, _root->GetTransform());
    box.GetTransform().SetPosition(XZ(_coords->ToFloating(home.Center())).X0Z());
    const Handle construction(box.GetComponent<ConstructionBoxAnimator>());
    construction->SetSize(home.Size());
    co_await IfAlive(*this, Delay(_constructionStartDelay));
    construction->PlayComplete();
    co_await IfAlive(*this, Delay(_constructionCompleteDelay));
    co_await IfAlive(*this, InitializeHomeAsync());
    construction->PlayActivate();
    co_await IfAlive(*this, Delay(_constructionActivateDelay));
}

Task<> NewbieBaseEventPresenter::InitializeHomeAsync() {
    if (_segments->Home->StructureModified()) co_return;
    co_await IfAlive(*this, CommitAsync(*_transactor, _homeApi->InitHomeAsync()));
    // The home stands by then.
    for (int i = 0; i < 2; ++i) co_await IfAlive(*this, NextFrame());
}

void NewbieBaseEventPresenter::Describe(ComponentRecord<NewbieBaseEventPresenter>& record) {
    using Self = NewbieBaseEventPresenter;
    record.Field<&Self::_viewportOffset>();
    record.Field<&Self::_cameraDistance>();
    record.Field<&Self::_segmentFocusDelay>();
    record.Field<&Self::_constructionStartDelay>();
    record.Field<&Self::_constructionCompleteDelay>();
    record.Field<&Self::_constructionActivateDelay>();
    record.Inject(&Self::_segments);
    record.Inject(&Self::_coords);
    record.Inject(&Self::_cameras);
    record.Inject(&Self::_boxes);
    record.Inject(&Self::_homeApi);
    record.Inject(&Self::_transactor);
    record.Inject(&Self::_popupExit);
}

namespace {
const RegisterComponent<NewbieBaseEventPresenter> registeredNewbieBaseEventPresenter;
}

}
