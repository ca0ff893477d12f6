/*
 * Shows a short notice on the notice layer. Both forms of Open look up the texts, choose the view
 * with or without a title and start ShowAsync without waiting. ShowAsync loads the view, places a
 * copy under the layer's root and lets the presenter fill it.
 */
#include "Features/CityTour/Finds/PickUp/CityTourPickupPipoNoticeOpener.h"

#include "Data/Texts/TextRepo.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/Templates.h"
#include "Framework/System/UILayerManager.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICityTourPickupPipoNoticePresenter> registeredUICityTourPickupPipoNoticePresenter;
}

void UICityTourPickupPipoNoticePresenter::LoadContents(const std::string& title, const std::string& detail) const {
    // The view without a title has no such text to fill, so the empty title passed for it goes
    // nowhere.
    if (_titleText) _titleText->Text = title;
    _detailText->Text = detail;
}

void UICityTourPickupPipoNoticePresenter::Describe(ComponentRecord<UICityTourPickupPipoNoticePresenter>& record) {
    using Self = UICityTourPickupPipoNoticePresenter;
    // Lets a view leave this field out, which LoadContents allows for.
    record.Field<&Self::_titleText>().With(LeftOut{});
    record.Fields<&Self::_detailText>();
}

CityTourPickupPipoNoticeOpener::CityTourPickupPipoNoticeOpener(const Framework::UILayerManager& layers,
                                                               const TextRepo& textRepo)
    : _root(layers[Framework::UILayerType::Notice]), _textRepo(textRepo) {}

void CityTourPickupPipoNoticeOpener::Open(const TextKey& detail) const {
    ShowAsync(_root, "UICityTourPickupPipoNoticeWithoutTitle", {}, _textRepo[detail]);
}
void CityTourPickupPipoNoticeOpener::Open(const TextKey& title, const TextKey& detail) const {
    ShowAsync(_root, "UICityTourPickupPipoNoticeWithTitle", _textRepo[title], _textRepo[detail]);
}

// Static and with its arguments by value, so that after the load it touches neither the opener nor
// the caller's strings.
Task<> CityTourPickupPipoNoticeOpener::ShowAsync(Handle<RectTransform> root, std::string address, std::string title,
                                                 std::string detail) {
    const Handle<SceneObject> original = co_await AssetCatalog::Instance().LoadAsync<SceneObject>(std::move(address));
    // The layer may have been destroyed during the load, and then there is no parent for the
    // notice.
    if (!root) co_return;
    SceneObject& notice = Templates::Instantiate(*original, root.Get());
    notice.GetComponent<UICityTourPickupPipoNoticePresenter>()->LoadContents(title, detail);
}

}
