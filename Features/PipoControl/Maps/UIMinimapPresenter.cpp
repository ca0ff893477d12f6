/*
 * Shows the baked picture of the village as a disc that scrolls under the player. The player pin
 * only turns, while the image moves the opposite way on the map and UIRoundMapImage cuts it to a
 * circle that stays in place. The game mode decides the title, the social button and which large
 * map a tap opens. In somebody else's village the profile of the owner is loaded in the
 * background, and the visit follows.
 */
#include "Features/PipoControl/Maps/UIMinimapPresenter.h"

#include <cmath>
#include <numbers>

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Types/KeySets.h"
#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/PipoControl/Maps/MapPlaces.h"
#include "Features/PipoControl/Maps/MinimapBaker.h"
#include "Features/PipoControl/Mode/PipoCharacterProvider.h"
#include "Features/PipoControl/Mode/PipoControlModeInputModel.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Game/Hud/Profiles/ProfileWidgets.h"
#include "Game/Travel/Profiles/UserProfileModelFactory.h"
#include "Model/Events/GameModes.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIRoundMapImage> registeredUIRoundMapImage;
const RegisterComponent<UIMinimapPresenter> registeredUIMinimapPresenter;

}

void UIRoundMapImage::Populate(VertexList& vertices) {
    constexpr int corners = 64;
    RawImage::Populate(vertices);
    // The image moves but the disc does not, so the middle is taken back into the coordinates of
    // the image. Moved to (30, 0), it has the middle of the disc at (-30, 0).
    const Vector2 middle = Rectangle().AnchoredPosition() * -1.0f;
    for (int i = 0; i < corners; ++i) {
        const float angle = 2 * std::numbers::pi_v<float> * static_cast<float>(i) / corners;
        const Vector2 outwards{std::cos(angle), std::sin(angle)};
        // Each line touches the circle and its normal points inwards, to the side that is kept.
        // For i = 16 the angle is 90 degrees, so the line passes 100 above the middle at the
        // default radius. The corners of the polygon reach only about 0.12 beyond that radius.
        vertices.CutByLine(middle + outwards * _radius, outwards * -1.0f);
    }
}

void UIRoundMapImage::Describe(ComponentRecord<UIRoundMapImage>& record) {
    record.Extends<RawImage>();
    record.Fields<&UIRoundMapImage::_radius>();
}

void UIMinimapPresenter::OnStart() {
    const float size = CellShape::WidthInUnit * _minimapScale;
    _minimapImage->Rectangle().SetSize({size, size});
    _minimapImage->Texture = _minimapProvider->Minimap();
    const auto mode = _gameMode->CurrentGameModeKey();
    const bool isAtHome = mode == GameModeKeys::PipoControlMyVillage;
    // Some villages belong to nobody.
    const bool isVisit = mode == GameModeKeys::PipoControlSomeoneVillage || mode == GameModeKeys::CityTour;
    _title->SetActive(isAtHome || isVisit);
    _userNameText->Text = isAtHome ? (*_texts)[CityTourTextKeys::MyCity] : _inputs->UserInfoRecord.User.Name;
    _socialInteractionController->Owner().SetActive(isVisit);
    // Nobody awaits this, so the rest of the map does not depend on the profile.
    if (isVisit) SetSocialButtonAndVisitAsync();
}

Task<> UIMinimapPresenter::SetSocialButtonAndVisitAsync() {
    auto& profiles = _container->Resolve<UserProfileModelFactory>();
    const UserProfileModelPointer model =
        co_await IfAlive(*this, profiles.CreateModelAsync(_inputs->UserInfoRecord.Mid()));
    _ownerServant = _container->Instantiate<UserProfileServant>(model);
    // The button gets its target only once the model is there, and the servant must outlive that
    // use, so this component owns it.
    _socialInteractionController->SetTarget(*_ownerServant);
    _ownerServant->VisitAsync();
}

void UIMinimapPresenter::OnUpdate() {
    const Transform* character = _character->GetTransform();
    if (!character) return;
    const Vector3 center = _coordTranslator->ToFloating(_inputs->VillageRecord->CellCoord()).Center().ToUnit3F();
    // The picture is turned by half a circle, so the image moves with the same sign as the player.
    // At a scale of 2, a player 20 metres along x from the centre moves it by 40, and his place in
    // the picture, at -40, comes to lie at 0.
    const Vector3 way = character->Position() - center;
    _minimapImage->Rectangle().SetAnchoredPosition(Vector2{way.x, way.z} * _minimapScale);
    _playerPin->SetLocalEulerAngles({0, 0, MapPlaces::HeadingOnMap(*character)});
}

void UIMinimapPresenter::HandleOnClickMinimap() {
    const bool isAtHome = _gameMode->CurrentGameModeKey() == GameModeKeys::PipoControlMyVillage;
    _panelOpener->PushAsync(isAtHome ? "UIVillageMapDetail" : "UICityTourMapDetail", *_container);
}

void UIMinimapPresenter::OnDestroy() {
    // It is empty outside of visits, and also when the profile had not arrived yet.
    if (_ownerServant) _ownerServant->Dispose();
}

void UIMinimapPresenter::Describe(ComponentRecord<UIMinimapPresenter>& record) {
    using Self = UIMinimapPresenter;
    record.Fields<&Self::_minimapImage, &Self::_title, &Self::_userNameText, &Self::_minimapScale, &Self::_playerPin,
                  &Self::_socialInteractionController>();
    record.Operations<&Self::HandleOnClickMinimap>();
    record.Injects<&Self::_minimapProvider, &Self::_inputs, &Self::_character, &Self::_coordTranslator,
                   &Self::_gameMode, &Self::_texts, &Self::_panelOpener, &Self::_container>();
}

}
