/*
 * Declares the base for modes that take up groups, and the edit mode built on it. The base owns
 * the record and the pose a group started from. A derived mode decides which signals call Select,
 * and with which way of selecting.
 */
#pragma once

#include <optional>

#include "Base/Geometry/BlockTransform.h"
#include "Features/BuildMode/Editing/Session/IBuildActionMode.h"
#include "Features/BuildMode/Editing/Session/IBuildCommandRecorder.h"

namespace Nimb::Game {

// Lets the player take up blocks and put them elsewhere. Each of these is one step to undo, unless nothing was moved.
class SelectionActionMode : public Object, public IBuildActionMode {
public:
    SelectionActionMode(BuildModeModel& model, BlockSelection& selection, IBuildCommandRecorder& recorder,
                        SignalBus& signalBus)
        : _model(model), _selection(selection), _recorder(recorder), _signalBus(signalBus) {}

    bool ShowLongHold() const override { return true; }
    // More than a question: on success the group is confirmed and deselected and its record
    // closed.
    bool CanExit() override { return ConfirmSelected(); }
    void Enter() override;
    void Exit() override;
    void HandleBackgroundTapSignal(const BackgroundTapSignal& signal) override;

protected:
    // False while the selected group may not stay where it is.
    bool ConfirmSelected();
    // Asks for an autosave whenever confirming succeeds, even if nothing was moved.
    void TryDeselect();
    // Does nothing while the group held before cannot be confirmed.
    void Select(Entity block, void (BlockSelection::*select)(Entity block));
    // Called for each AfterBlockRemoveSignal between Enter and Exit. An override must call this
    // one too, or the record stays open.
    virtual void AfterBlockRemove();

    BuildModeModel& _model;
    BlockSelection& _selection;
    IBuildCommandRecorder& _recorder;
    SignalBus& _signalBus;

private:
    std::optional<BuildRecordToken> _buildRecordToken;
    // Means something only while the token is set.
    std::optional<BlockTransform> _selectBlockBeforeTransform;
    Subscriptions _subscriptions;
};

class EditActionMode : public SelectionActionMode {
public:
    using SelectionActionMode::SelectionActionMode;

    BuildActionType ActionType() const override { return BuildActionType::Edit; }
    MagnetRenderMode RenderMode() const override { return MagnetRenderMode::Selected; }
    void HandleBlockClickedSignal(const BlockClickedSignal& signal) override;
    void HandleBlockLongPressedSignal(const BlockLongPressedSignal& signal) override;
    void HandleConfirmPlacement() override { TryDeselect(); }

protected:
    void AfterBlockRemove() override;
};

}
