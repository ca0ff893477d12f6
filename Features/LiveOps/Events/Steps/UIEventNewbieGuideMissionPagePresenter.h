#pragma once

#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Features/LiveOps/Events/Steps/EventStepPage.h"
#include "Features/LiveOps/Events/Steps/UIEventStepCellPresenter.h"

namespace Nimb::Game {

class MypoAutoPlayAnimationOnEnableBehaviour;
class NewbieGuideMissionMypoIndicator;
class PlayConditionTextBuilder;

class UIEventNewbieGuideMissionCellPresenter : public UIEventStepCellPresenter {
public:
    void LoadContents(const ForwardOrderEventMissionItem& item, int index);
    // Where the player's Pipo stands while this is his next mission.
    RectTransform& GetMypoTarget() const { return *_mypoTarget; }
    static void Describe(ComponentRecord<UIEventNewbieGuideMissionCellPresenter>& record);

private:
    Handle<UIText> _playConditionText, _progressText;
    Handle<SlicedFilledImage> _progressBar;
    Handle<RectTransform> _mypoTarget;
    const PlayConditionTextBuilder* _playConditionTextBuilder = nullptr;
    const TextRepo* _textRepo = nullptr;
    const IAccountConditionChecker* _accountConditionChecker = nullptr;
};

// Leads new players from one mission to the next. Their Pipo shows how far they are.
class UIEventNewbieGuideMissionPagePresenter : public EventStepPage<UIEventNewbieGuideMissionCellPresenter> {
public:
    void LoadContents(const EventKey& eventKey) override;
    void HandleOnClickJumpToMypo();
    static void Describe(ComponentRecord<UIEventNewbieGuideMissionPagePresenter>& record);

private:
    void InitMypo();

    Handle<NewbieGuideMissionMypoIndicator> _mypoIndicator;
    Handle<MypoAutoPlayAnimationOnEnableBehaviour> _mypo;
    // Where it celebrates in the end.
    Handle<RectTransform> _allCompleteMypoTarget;
};

}
