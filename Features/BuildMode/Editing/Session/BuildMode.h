#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Features/BuildMode/Editing/Session/AddBlockActionMode.h"
#include "Features/BuildMode/Editing/Session/BuildModeInputModel.h"

namespace Nimb::Game {

// Building without a plan: passes taps on to the tool in use, changes tools, and keeps a draft.
class BuildMode : public Component {
public:
    void OnStart() override;
    // False when the tool in use cannot be left now, or the other one not be used.
    bool TryChangeBuildActionMode(std::shared_ptr<IBuildActionMode> mode, std::optional<BlockItem> selected = {});
    static void Describe(ComponentRecord<BuildMode>& record);

private:
    void Subscribe();
    template <class Signal>
    void PassOn(void (IBuildActionMode::*handle)(const Signal& signal));
    void SelectBlockItemToAdd(const BlockItem& item);
    void SelectBuildActionType(BuildActionType type);

    Container* _diContainer = nullptr;
    SignalBus* _signalBus = nullptr;
    BuildModeModel* _buildModeModel = nullptr;
    BuildModeFlagCollection* _flagCollection = nullptr;
    IAlert* _alert = nullptr;
    Optional<BuildModeInputModel> _inputModel;
    std::shared_ptr<IBuildActionMode> _currentActionMode, _editActionMode, _removeActionMode;
    Subscriptions _subscriptions;
};

}
