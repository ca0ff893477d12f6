#pragma once

#include "Engine/Interface/GridView.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/BuildMode/PipoPlacement/Mannequins/PipoPlacementState.h"
#include "Game/Popups/Fwd.h"

namespace Nimb::Framework {
class SimpleFSMController;
struct IAlert;
}

namespace Nimb::Game {

// Lets the player choose who stands on a mannequin, and then his pose. He sees each choice at once.
class UIPipoAppearanceSelect : public Component {
public:
    // True when he keeps his choice. Otherwise the mannequin is as it was.
    Task<bool> OpenAsync(EditedBlockId mannequin);
    void Exit(bool isConfirmed) { _result.TrySetResult(isConfirmed); }

    void ConfirmSelectPipo();
    void ConfirmSelectPose() { Exit(true); }
    void Cancel();
    void Back();

    void OnAwake() override;
    static void Describe(ComponentRecord<UIPipoAppearanceSelect>& record);

private:
    ListViewItem* GetPipoCell(int index);
    ListViewItem* GetPoseCell(int index);
    bool IsPlacedElsewhere(PerkKey pipo) const;
    void RefreshPipos();

    Task<> ChoosePipoAsync(PerkKey pipo);
    // False when he shall stay where he stands.
    Task<bool> CallFromOldPlaceAsync(PerkKey pipo);
    void ChoosePose(int pose);
    Task<> CancelAsync();
    void Apply();

    Handle<Framework::SimpleFSMController> _pageController, _confirmPipoController;
    Handle<GridView> _pipoGrid, _poseGrid;
    Handle<SceneObject> _randomPoseGuide;
    Handle<UIText> _pipoTitle;
    Container* _container = nullptr;
    Framework::IAlert* _alert = nullptr;
    const TextRepo* _textRepo = nullptr;
    BuildModeQuestions* _questions = nullptr;
    const PerkPipoRecordSet* _pipoRecords = nullptr;
    const PerkPipoDetailTable* _pipoDetails = nullptr;
    PipoPlacementRepo* _repo = nullptr;
    PipoMannequinRecordSetProxy* _mannequins = nullptr;
    const IPipoPoseProvider* _poses = nullptr;

    // The higher grades first.
    std::vector<PerkKey> _pipos;
    EditedBlockId _mannequin;
    PipoPlacementState _before;
    std::optional<PerkKey> _pipo;
    std::optional<int> _pose;
    CompletionSource<bool> _result;
    OneFlow _asking;
};

}
