/*
 * Runs the film itself: labels, camera, light, sounds and the branches of its timeline. Init has
 * to come before PlayAsync, because type and tier choose both the sounds and the branches.
 * PlayAsync waits for the Director, while the click on the ribbon jumps ahead in the timeline and
 * changes the music, and the skip button stops the Director. The camera follows _view throughout.
 */
#include "Features/BuildingDetail/Film/AttractionBuildCompleteLongTake.h"

#include "Base/Interface/Texts.h"
#include "Base/Scenes/Directors.h"
#include "Engine/Assets/AssetKind.h"
#include "Engine/Core/Text.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Rendering/Renderer.h"
#include "Engine/Tasks/IfAlive.h"
#include "Engine/Tweens/Tween.h"
#include "Features/BuildingDetail/Film/AroundSimplePipoGroupBehaviour.h"
#include "Features/BuildingDetail/Film/AttractionBuildCompleteSoundCatalog.h"
#include "Framework/Sound/GameBgmPlayer.h"
#include "Framework/Sound/SoundPlayer.h"
#include "Game/Previews/Labels/BuildingLabels.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "World/Cutscenes/CutsceneReceiver.h"
#include "World/DayNight/Time/DayNightTime.h"
#include "World/Land/Resizable/ResizableSegment.h"

namespace Nimb::Game {

void AttractionBuildCompleteSoundCatalog::Describe(Record<AttractionBuildCompleteSoundCatalog>& record) {
    using Self = AttractionBuildCompleteSoundCatalog;
    record.Fields<&Self::_bgmList, &Self::_curSfxList>();
}

// A name of 12 letters is broken into 10 and 2. There is one break at most, so 25 letters give
// lines of 10 and 15. Up to 10 letters the name stays as it is.
std::string AttractionBuildCompleteLongTake::WrapUserName(const std::string& userName) {
    constexpr std::size_t mostLetters = 10;
    if (Utf16Length(userName) <= mostLetters) return userName;
    return Utf16Substring(userName, 0, mostLetters) + "\n" + Utf16Substring(userName, mostLetters);
}

void AttractionBuildCompleteLongTake::Init(const Attraction& attraction, const std::string& userName) {
    _type = attraction.Type;
    _attractionTier = attraction.Tier;
    _userNameTextMesh->Text = WrapUserName(userName);
    _buildingName->LoadContents(attraction.Segment);
    SetText(_gainText, attraction.Gain);
    _interface->SetWorldCamera(&*_interfaceCamera);
    _resizableGroup->ApplyChunkSize(attraction.Segment.Size());
    const Vector3 size = attraction.Segment.Size().ToUnit3F();
    // The crowd around the smallest one needs as much room.
    constexpr float smallest = 20;
    // The largest measure counts, in any direction. A size of 16 by 24 with height 12 gives 24,
    // while 10 by 10 with height 8 is raised to 20.
    const float extent = std::max({size.x, size.z, attraction.Height, smallest});
    _view = _approachView;
    // Called by hand to put the camera at the approach view at once, without waiting for the next
    // late update.
    OnLateUpdate();
    _flight->SetLocalScale(Vector3::One * extent);
    _cutsceneReceiver->SetConditionPredicate(
        [this](const std::vector<std::string>& arguments) { return ConditionJumpPredicate(arguments); });
    ShowAfterImage();
}

// AfterImageRoot must already hold its copy of the attraction when Init runs. Inactive renderers
// are included, so parts that are switched on later look the same.
void AttractionBuildCompleteLongTake::ShowAfterImage() const {
    for (Renderer* renderer : AfterImageRoot->Owner().GetComponentsInChildren<Renderer>(Inactive::Included)) {
        renderer->SetSharedMaterial(_afterImageMaterial.Get());
        renderer->ShadowCasting = ShadowCastingMode::Off;
        renderer->ReceiveShadows = false;
    }
}

Task<> AttractionBuildCompleteLongTake::PlayAsync() {
    // Comes before the contents are shown, so that they first appear in the light of the world.
    BlendDayNightTime();
    _contentsRoot->SetActive(true);
    _music = Play(*_gameBgmPlayer, _soundCatalog->GetBgmGuid(0));
    co_await IfAlive(*this, Base::PlayAsync(*Director));
    // Reached whether the film has run to its end or was skipped, so neither way needs to end the
    // sounds itself.
    EndSounds();
}

void AttractionBuildCompleteLongTake::BlendDayNightTime() const {
    constexpr float duration = 3;
    // The film's own light has to be read before the next line overwrites it. With 0.5 here and
    // the world at 0.8, the light starts at 0.8 and reaches 0.5 after 3 seconds.
    const float bright = DayNightTime->Progress();
    DayNightTime->SetProgress(_dayNightTimeProvider->Get().Progress());
    TweenValue<float>([time = DayNightTime] { return time->Progress(); },
                      [time = DayNightTime](float progress) { time->SetProgress(progress); }, bright, duration)
        .SetTarget(*this);
}

// Each type has a run of three entries, one for each tier: tier 2 with a type of value 1 gives 5.
// The lists of the catalog have to keep this order, and index 0 is also what the opening music and
// the ribbon's sound ask for.
int AttractionBuildCompleteLongTake::GetCurrentSoundIndex() const {
    return static_cast<int>(_attractionTier) + static_cast<int>(_type) * 3;
}

void AttractionBuildCompleteLongTake::HandleOnClickRibbonCutInteraction() {
    // Skipping is offered only from here on, once the ribbon is cut.
    _skipButton->SetActive(true);
    _cutsceneReceiver->Jump(*_ribbonIdleEndLabelMarker);
    _soundPlayer->PlayOneShot(_soundCatalog->GetSfxGuid(0));
    // Created and kept, unlike the one-shot before it, so that EndSounds can stop it when the film
    // is skipped.
    _longSfxInstance = _soundPlayer->Create(_soundCatalog->GetSfxGuid(GetCurrentSoundIndex()));
    _soundPlayer->Play(_longSfxInstance);
    // Takes the place of the opening music that PlayAsync has started.
    _music = Play(*_gameBgmPlayer, _soundCatalog->GetBgmGuid(GetCurrentSoundIndex()));
}

// Done late in the frame, so that the camera takes over the place the view was moved to in that
// frame.
void AttractionBuildCompleteLongTake::OnLateUpdate() {
    Camera->GetTransform().SetPositionAndRotation(_view->Position(), _view->Rotation());
}

// The button goes first, so it cannot be clicked twice. The sounds are left to PlayAsync, which
// goes on when its wait for the Director is over.
void AttractionBuildCompleteLongTake::HandleOnClickSkip() {
    _skipButton->SetActive(false);
    Director->Stop();
}

void AttractionBuildCompleteLongTake::EndSounds() {
    // The ribbon may not have been cut, in which case no long sound has been created.
    if (_soundPlayer) _soundPlayer->Stop(_longSfxInstance, SoundStop::AllowFadeOut);
    _music.Dispose();
}

// Such as "Blueprint" and "2". "All" holds for each.
bool AttractionBuildCompleteLongTake::ConditionJumpPredicate(const std::vector<std::string>& arguments) const {
    // For a blueprint of tier 2, {"Blueprint", "2"} and {"All", "All"} hold, while {"New", "All"}
    // does not. Two arguments are needed, as at() throws when one is missing.
    const bool isNew = _type == AttractionBuildCompleteLongTakeType::New;
    const std::string& type = arguments.at(0);
    if (type != "All" && type != (isNew ? "New" : "Blueprint")) return false;
    return arguments.at(1) == "All" || arguments[1] == std::to_string(static_cast<int>(_attractionTier));
}

void AttractionBuildCompleteLongTake::Describe(ComponentRecord<AttractionBuildCompleteLongTake>& record) {
    using Self = AttractionBuildCompleteLongTake;
    record.Extends<LongTake>();
    record
        .Fields<&Self::AttractionRoot, &Self::AfterImageRoot, &Self::Crowds, &Self::FanClubRoots, &Self::PerkPipo,
                &Self::Cosmo, &Self::DayNightTime, &Self::_contentsRoot, &Self::_resizableGroup,
                &Self::_userNameTextMesh, &Self::_buildingName, &Self::_gainText, &Self::_interface, &Self::_skipButton,
                &Self::_afterImageMaterial, &Self::_cutsceneReceiver, &Self::_ribbonIdleEndLabelMarker, &Self::_flight,
                &Self::_approachView, &Self::_flightView, &Self::_soundCatalog>();
    record
        .Operations<&Self::HandleOnClickRibbonCutInteraction, &Self::HandleOnClickSkip, &Self::HandleShowAttraction>();
    record.Injects<&Self::_interfaceCamera, &Self::_dayNightTimeProvider, &Self::_soundPlayer, &Self::_gameBgmPlayer>();
}

namespace {
// The catalog has no source file of its own, so it is registered here as settings beside the
// component that uses it.
const RegisterSettings<AttractionBuildCompleteSoundCatalog> registeredAttractionBuildCompleteSoundCatalog;
const RegisterComponent<AttractionBuildCompleteLongTake> registeredAttractionBuildCompleteLongTake;
}

}
