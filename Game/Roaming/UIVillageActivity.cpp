#include "Game/Roaming/UIVillageActivity.h"

#include "Base/Types/KeySets.h"
#include "Data/Tables/Cameras/GameModeTable.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Theme.h"
#include "Framework/System/BackKey/BackKeyHandler.h"
#include "Game/Modes/GameModeExits.h"
#include "Game/Openers/VillageModes.h"
#include "Game/Roaming/Starters/UnknownVillageModeStarter.h"

namespace Nimb::Game {

namespace {

NIMB_TEXT_KEYS(RoamingTextKeys, GoHome, EmptyVillage, Wasteland, NetworkFailure, Waiting);

constexpr float focusDuration = 0.6f;

void PutAt(RectTransform& part, Vector2 corner, Vector2 place, Vector2 size) {
    part.SetAnchorMin(corner);
    part.SetAnchorMax(corner);
    part.SetPivot(corner);
    part.SetSizeDelta(size);
    part.SetAnchoredPosition(place);
}

ClientTextKey KeyOfType(EmptyCellType type) {
    return type == EmptyCellType::EmptyVillage ? RoamingTextKeys::EmptyVillage
           : type == EmptyCellType::Wasteland  ? RoamingTextKeys::Wasteland
                                               : RoamingTextKeys::NetworkFailure;
}

}

void UIVillageActivity::OnStart() {
    AddHomeButton();
    if (_mode->Key == GameModeKeys::MyVillage) return;
    AddPlace();
    _backKeyHandler->Push(*this, [exit = Handle(_exit)] {
        if (exit) exit->RequestExit();
    });
}

void UIVillageActivity::AddHomeButton() {
    Button& home = Controls::AddButton("Home", GetTransform(), (*_texts)[RoamingTextKeys::GoHome]);
    const float space = Theme::Current().LargeSpace;
    PutAt(home.Owner().GetRectTransform(), {0.5f, 0}, {0, space}, {200, Theme::Current().ControlHeight});
    home.OnClick.AddListener([this] { _home->GoAsync(focusDuration); });
}

void UIVillageActivity::AddPlace() {
    UIImage& plate = Controls::AddImage("Place", GetTransform(), Theme::Current().Surface);
    plate.CornerRadius = Theme::Current().ControlHeight / 2;
    plate.RaycastTarget = false;
    const float space = Theme::Current().LargeSpace;
    PutAt(plate.Owner().GetRectTransform(), {0, 1}, {space, -space}, {420, Theme::Current().ControlHeight});
    _place = Controls::AddText("Text", plate.GetTransform(), DescribePlace(), Controls::TextRole::Large);
    _place->Rectangle().SetOffsetMin({space, 0});
    if (_emptyCell) _changes = _emptyCell->OnRefreshed.Subscribe([this] { _place->Text = DescribePlace(); });
}

std::string UIVillageActivity::DescribePlace() const {
    if (_emptyCell) return (*_texts)[KeyOfType(_emptyCell->Type())];
    if (_visit->User()) return TextRepoUtils::Format(*_texts, CommonTextKeys::FormatHome, _visit->User()->User.Name);
    return (*_texts)[RoamingTextKeys::Waiting];
}

void UIVillageActivity::Describe(ComponentRecord<UIVillageActivity>& record) {
    record.Inject(&UIVillageActivity::_mode);
    record.Inject(&UIVillageActivity::_texts);
    record.Inject(&UIVillageActivity::_visit);
    record.Inject(&UIVillageActivity::_home);
    record.Inject(&UIVillageActivity::_exit);
    record.Inject(&UIVillageActivity::_backKeyHandler);
    record.Inject(&UIVillageActivity::_emptyCell);
}

namespace {
const RegisterScreen<UIVillageActivity> registeredMyVillageActivity("MyVillageActivity");
const RegisterScreen<UIVillageActivity> registeredSomeoneVillageActivity("SomeoneVillageActivity");
const RegisterScreen<UIVillageActivity> registeredEmptyCellActivity("EmptyCellActivity");
const RegisterScreen<UIVillageActivity> registeredUnknownWaitingActivity("UnknownWaitingActivity");
}

}
