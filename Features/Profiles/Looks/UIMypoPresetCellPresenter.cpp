/*
 * Shows one look in a cell and remembers its key and callback for the click. Loading again
 * replaces all three, so a cell can be reused for another look.
 */
#include "Features/Profiles/Looks/UIMypoPresetCellPresenter.h"

#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Game {

void UIMypoPresetCellPresenter::LoadContents(MypoPresetKey key, const PipoAppearance& appearance, Callback callback) {
    _presetKey = key;
    _callback = std::move(callback);
    _pipo->LoadContents(appearance, {});
}

void UIMypoPresetCellPresenter::Describe(ComponentRecord<UIMypoPresetCellPresenter>& record) {
    using Self = UIMypoPresetCellPresenter;
    record.Fields<&Self::_pipo, &Self::_selectFSMController>();
    record.Operations<&Self::HandleOnClick>();
}

namespace {
const RegisterComponent<UIMypoPresetCellPresenter> registeredUIMypoPresetCellPresenter;
}

}
