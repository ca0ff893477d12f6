#include "Features/Profiles/Looks/UIMypoPresetCellPresenter.h"

#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Game {

void UIMypoPresetCellPresenter::LoadContents(MypoPresetKey key, const PipoAppearance& appearance, Callback callback) {
    _presetKey = key;
    _callback = std::move(callback);
    _pipo->LoadContents(appearance, {});
}

void UIMypoPresetCellPresenter::Describe(ComponentRecord<UIMypoPresetCellPresenter>& record) {
    record.Field<&UIMypoPresetCellPresenter::_pipo>();
    record.Field<&UIMypoPresetCellPresenter::_selectFSMController>();
    record.Operation("HandleOnClick", &UIMypoPresetCellPresenter::HandleOnClick);
}

namespace {
const RegisterComponent<UIMypoPresetCellPresenter> registeredUIMypoPresetCellPresenter;
}

}
