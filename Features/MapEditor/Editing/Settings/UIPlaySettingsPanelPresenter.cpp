/*
 * Runs the panel for the map's name, description, picture, play area and music. Accepted texts and
 * new pictures go straight into the map's info and mark the map as unsaved; nothing is saved here.
 * Changes in the settings list arrive as a signal, upon which the chosen music is played. Leaving
 * goes through both text checks first, so a refused text keeps the panel open.
 */
#include "Features/MapEditor/Editing/Settings/UIPlaySettingsPanelPresenter.h"

#include "Base/Records/PlayMapInfoEdited.h"
#include "Data/Tables/PlayMaps/PlayMapTables.h"
#include "Data/Tables/Settings/MultiPlaySettings.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/MapEditor/Editing/Areas/PlayMapAreaPresenter.h"
#include "Features/MapEditor/Editing/Saving/PlayMapReloadVillageService.h"
#include "Features/MapEditor/Editing/Saving/PlayMapSaveState.h"
#include "Features/MapEditor/Editing/Saving/PlayMapSaver.h"
#include "Features/MapEditor/Editing/Settings/PlayMapImageCapturePanelPresenter.h"
#include "Features/MapEditor/Editing/Settings/UIPlaySettingTextInput.h"
#include "Features/MapEditor/Rules/EditorSignals.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Panels/PanelExits.h"
#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/Sound/GameBgmPlayer.h"
#include "Protocol/Services/WorldService.pb.h"

namespace Nimb::Game {

void UIPlaySettingsPanelPresenter::OnStart() {
    ApplyPlayMapImage();
    LoadTexts();
    // Must follow LoadTexts, which counts the loaded texts as accepted and would undo the refusal.
    if (const auto refusal = _saver->TakeRefusal()) {
        // Both verdicts can be passed on, because Refuse ignores one that is valid.
        _playMapTitle->Refuse(refusal->namevalidationresult());
        _playMapDescription->Refuse(refusal->descriptionvalidationresult());
    }
    _subscriptions +=
        _signalBus->Subscribe<AfterUpdateSettingSignal>([this](const auto&) { HandleAfterUpdateSetting(); });
}

void UIPlaySettingsPanelPresenter::LoadTexts() {
    using namespace Framework;
    // Makes a handler that writes an accepted text into the given field. The field is held by
    // reference, so the map's info has to outlive the subscription.
    const auto keepIn = [this](std::string& kept) {
        return [this, &kept](const std::string& text) {
            // The exchange stores the new text and returns the old one, so one line both keeps it
            // and tells whether it differs.
            if (std::exchange(kept, text) != text) _state->SetSaved(false);
        };
    };
    _subscriptions += _playMapTitle->OnValidationSuccess.Subscribe(keepIn(_playMapInfo->MapName));
    _playMapTitle->LoadContents({.Validator = _multiPlaySettings->NameInputWeightValidator(),
                                 .DefaultInput = _playMapInfo->MapName,
                                 .AllowedCharacter = CharacterCategoryPreset::PlayMapName});
    _subscriptions += _playMapDescription->OnValidationSuccess.Subscribe(keepIn(_playMapInfo->Description));
    _playMapDescription->LoadContents({.Validator = _multiPlaySettings->DescInputWeightValidator(),
                                       .DefaultInput = _playMapInfo->Description,
                                       .AllowedCharacter = CharacterCategoryPreset::PlayMapDesc});
}

void UIPlaySettingsPanelPresenter::ApplyPlayMapImage() {
    _playMapImage->Texture = _playMapInfo->Image.get();
    // State 1 is for a picture and state 0 for none.
    _fsmController->SetStateWithoutTransition(_playMapInfo->Image != nullptr);
}

void UIPlaySettingsPanelPresenter::HandleAfterUpdateSetting() {
    const int index = _playMap->Settings.GetIndex(GeneralSettingType::BgmSelect);
    // The index of the chosen option is also the place in the table, so options and table must be
    // in the same order.
    const std::string& music = _bgmTable->begin()[index].BGM;
    // The signal comes for every setting, and the music must not start again when, say, a slider
    // has moved.
    if (_playedMusic == music) return;
    // The old music is taken off before the new is put on, so this panel never has more than one
    // piece playing that OnDestroy would have to take back.
    if (_playedMusic) _bgmPlayer->PopPlay(*_playedMusic, SoundStop::AllowFadeOut);
    _playedMusic = music;
    _bgmPlayer->PushPlay(music, SoundStop::AllowFadeOut);
}

void UIPlaySettingsPanelPresenter::OnDestroy() {
    _subscriptions.Dispose();
    // Takes back the panel's own music. If no setting was changed, none was started and there is
    // nothing to take back.
    if (_playedMusic) _bgmPlayer->PopPlay(*_playedMusic, SoundStop::AllowFadeOut);
}

void UIPlaySettingsPanelPresenter::EditPlayArea() {
    _flow.Run([this] { return _areaPresenter->PromptPlayAreaAsync(); });
}
void UIPlaySettingsPanelPresenter::CapturePlayMapImage() {
    _flow.Run([this] { return CaptureAsync(); });
}
// Runs outside _flow, and nobody here waits for its end.
void UIPlaySettingsPanelPresenter::ReloadPlayMapVillage() { _reloadVillageService->ReloadVillageAsync(); }
void UIPlaySettingsPanelPresenter::TryExitPanel() {
    _flow.Run([this] { return ExitAsync(); });
}

Task<> UIPlaySettingsPanelPresenter::CaptureAsync() {
    auto* camera = co_await IfAlive(
        *this, _panelOpener->PushAsync<PlayMapImageCapturePanelPresenter>("PlayMapImageCapturePanel", *_container));
    // The image is replaced only when the wait delivers a picture.
    _playMapInfo->Image = co_await IfAlive(*this, camera->WaitForResult());
    _playMapInfo->ThumbnailDirty = true;
    // The shown texture is a plain pointer to the picture that has just been replaced, so it must
    // be set again.
    ApplyPlayMapImage();
    _state->SetSaved(false);
}

Task<> UIPlaySettingsPanelPresenter::ExitAsync() {
    // The texts are checked one after the other. If the title is refused, the description is not
    // checked and the panel stays.
    if (!co_await IfAlive(*this, _playMapTitle->ValidateTextAsync())) co_return;
    if (!co_await IfAlive(*this, _playMapDescription->ValidateTextAsync())) co_return;
    co_await _panelExit->ExitAsync();
}

void UIPlaySettingsPanelPresenter::Describe(ComponentRecord<UIPlaySettingsPanelPresenter>& record) {
    using Self = UIPlaySettingsPanelPresenter;
    record.Fields<&Self::_playMapTitle, &Self::_playMapDescription, &Self::_playMapImage, &Self::_fsmController>();
    record
        .Injects<&Self::_container, &Self::_playMap, &Self::_areaPresenter, &Self::_playMapInfo, &Self::_panelOpener>();
    record.Injects<&Self::_panelExit, &Self::_reloadVillageService, &Self::_state, &Self::_saver, &Self::_signalBus,
                   &Self::_multiPlaySettings, &Self::_bgmPlayer, &Self::_bgmTable>();
    record.Operations<&Self::EditPlayArea, &Self::CapturePlayMapImage, &Self::ReloadPlayMapVillage,
                      &Self::TryExitPanel>();
}

namespace {
const RegisterComponent<UIPlaySettingsPanelPresenter> registeredUIPlaySettingsPanelPresenter;
}

}
