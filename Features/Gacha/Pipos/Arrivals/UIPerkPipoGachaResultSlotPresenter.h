/*
 * Presents a single Pipo of a draw as a living figure with its level and its gain. A slot holds no
 * data of its own, so each LoadContents sets the whole display anew.
 */
#pragma once

#include "Base/Types/LevelKeys.h"
#include "Data/Tables/Pipos/PerkPipoDetailInfo.h"
#include "Engine/Objects/Component.h"
#include "Features/Gacha/Fwd.h"

namespace Nimb::Framework {
class PipelineDefComponent;
class SimpleFSMController;
class UIPipoLevelIconListPresenter;
struct IPipelineSystemFactory;
}

namespace Nimb::Game {

class UIPipoFullImageRenderPresenter;

// One Pipo of a draw, alive, and what the draw has done for it.
class UIPerkPipoGachaResultSlotPresenter : public Component {
public:
    void LoadContents(const PerkPipoDetailInfo& pipo, Level prevLevel, Level currentLevel);
    static void Describe(ComponentRecord<UIPerkPipoGachaResultSlotPresenter>& record);

private:
    // The numbers are used twice, as states of _levelUpStateFsmController and as indices into the
    // gains table of LoadContents. A change of order has to be made in all three.
    enum class State { New, LevelUp, MaxLevel };

    Handle<Framework::SimpleFSMController> _levelUpStateFsmController;
    Handle<Framework::UIPipoLevelIconListPresenter> _pipoLevelIconListPresenter;
    // Tells the Pipo's name.
    Handle<Framework::PipelineDefComponent> _pipeline;
    Handle<UIPipoFullImageRenderPresenter> _skeleton;
    Framework::IPipelineSystemFactory* _pipelineSystemFactory = nullptr;
};

}
