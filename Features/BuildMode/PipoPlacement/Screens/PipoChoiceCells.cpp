#include "Features/BuildMode/PipoPlacement/Screens/PipoChoiceCells.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Game/Flows/Pipos/UIPipoCellPresenter.h"

namespace Nimb::Game {

void UISelectPipoCell::Init(std::function<void(PerkKey)> onClick) { _pipoCell->Init(std::move(onClick)); }

void UISelectPipoCell::LoadContents(PerkKey pipo, bool isPlaced, bool isSelected) {
    _pipoCell->LoadContents(pipo);
    _pipoCell->SetActiveSelected(isSelected);
    _placed->SetActive(isPlaced);
}

void UISelectPipoCell::Describe(ComponentRecord<UISelectPipoCell>& record) {
    record.Field<&UISelectPipoCell::_pipoCell>();
    record.Field<&UISelectPipoCell::_placed>();
}

void UISelectPoseCell::LoadContents(std::string icon, int pose, bool isSelected) {
    _pose = pose;
    _selected->SetActive(isSelected);
    _image->SetCataloguedSpriteAsync(std::move(icon), Framework::Placeholder::Shown);
}

void UISelectPoseCell::Describe(ComponentRecord<UISelectPoseCell>& record) {
    record.Field<&UISelectPoseCell::_image>();
    record.Field<&UISelectPoseCell::_selected>();
    record.Operation("HandleOnClick", &UISelectPoseCell::HandleOnClick);
}

namespace {
const RegisterComponent<UISelectPipoCell> registeredUISelectPipoCell;
const RegisterComponent<UISelectPoseCell> registeredUISelectPoseCell;
}

}
