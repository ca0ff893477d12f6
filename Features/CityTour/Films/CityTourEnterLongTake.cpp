/*
 * Stages a short film with the player and random other Pipos and waits until it ends. The catalog
 * makes a copy of a random film, Init seats the Pipos and sets the message, and PlayAsync then
 * runs the timeline. Init has to come first, because the timeline's "Player" track has no Pipo
 * until then.
 */
#include "Features/CityTour/Films/CityTourEnterLongTake.h"

#include "Base/Records/PipoAppearance.h"
#include "Engine/Assets/AssetKind.h"
#include "Engine/Core/Random.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Timelines/Director.h"
#include "Game/Rules/Pipos/VariousRandomPipoAppearanceProvider.h"
#include "World/Cutscenes/CutsceneControls.h"
#include "World/DayNight/Model/DayNightModelProviders.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"
#include "World/Pipos/PipoBaseSkeleton.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<CityTourEnterLongTake> registeredCityTourEnterLongTake;
const RegisterSettings<CityTourEnterLongTakeCatalog> registeredCityTourEnterLongTakeCatalog;
}

void CityTourEnterLongTake::Init(const PipoAppearanceServiceCollection& appearances,
                                 const VariousRandomPipoAppearanceProvider& others,
                                 const Base::PipoAppearance& appearance, const std::string& message) {
    DirectorBinder::Build(*_director).Bind("Player", &Seat(appearances, appearance, *_mainPipoRoot));
    // Seat puts the new Pipo below the child, not below _extraPipoRoot, so the number of children
    // does not grow during the loop.
    for (int i = 0; i < _extraPipoRoot->ChildCount(); ++i) {
        const PipoBaseSkeleton& pipo = Seat(appearances, others.PickGeneralRandom(), _extraPipoRoot->GetChild(i));
        // The others are not bound to the timeline, so their animation is started by hand.
        pipo.Animator->Play(_tempExtraAnimationName, 0);
    }
    _messageText->Text = message;
}

PipoBaseSkeleton& CityTourEnterLongTake::Seat(const PipoAppearanceServiceCollection& appearances,
                                              const Base::PipoAppearance& appearance, Transform& place) const {
    SceneObject& pipo = Templates::Instantiate(appearances.AssetBundle.LoadSkeletonForUI(), &place);
    // What it puts on later follows its layer.
    pipo.Visit(Inactive::Included, [&](SceneObject& object) { object.Layer = place.Owner().Layer; });
    auto& skeleton = *pipo.GetComponent<PipoBaseSkeleton>();
    skeleton.Initialize();
    // The same progress goes in for each Pipo, so that all in the film are lit alike.
    skeleton.ApplyLighting(_dayNightModelProvider->Get(_dayNightProgress).ToCustomLighting());
    appearances.ApplyAppearance(skeleton, appearance);
    return skeleton;
}

// Not a coroutine: the timeline starts with the call itself, even before the task is awaited.
Task<> CityTourEnterLongTake::PlayAsync(CancellationToken token) {
    _director->Play();
    return WaitUntil(
        [director = _director] {
            // Ends when the director is gone, has stopped or has reached its end, the last also if
            // it still reports that it is playing. The lambda holds its own handle and does not
            // touch this, since the film may be destroyed during the wait.
            return !director || !director->IsPlaying() || director->Time() >= director->Duration();
        },
        token);
}

void CityTourEnterLongTake::Describe(ComponentRecord<CityTourEnterLongTake>& record) {
    using Self = CityTourEnterLongTake;
    record.Fields<&Self::_director, &Self::_mainPipoRoot, &Self::_extraPipoRoot, &Self::_messageText,
                  &Self::_dayNightModelProvider, &Self::_dayNightProgress>();
}

CityTourEnterLongTake& CityTourEnterLongTakeCatalog::CreateRandomLongTake(Transform& parent) const {
    const int index = Random::Range(0, static_cast<int>(_longTakeList.size()));
    // The list must not be empty, or at() throws std::out_of_range.
    const SceneObject& original = *_longTakeList.at(static_cast<std::size_t>(index));
    // The film in the catalog stays untouched; whoever asks for the copy has to destroy it.
    return *Templates::Instantiate(original, &parent).GetComponent<CityTourEnterLongTake>();
}

void CityTourEnterLongTakeCatalog::Describe(Record<CityTourEnterLongTakeCatalog>& record) {
    record.Fields<&CityTourEnterLongTakeCatalog::_longTakeList>();
}

}
