/*
 * Reacts to the archive request of the held building's widget, and has the editor empty the hand
 * once the prepare service agrees.
 */
#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Framework {
class InputIgnoreFlag;
struct IAlert;
struct IGainEffectPlayer;
struct ILoadingFlag;
}

namespace Nimb::Game {

// Declared without its values, which is enough to pass it by value: a scoped enum has int beneath
// it by default.
enum class ImpossibleReason;

// Puts the attraction in the player's hand into the storage.
class HeldAttractionArchiver : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<HeldAttractionArchiver>& record);

private:
    Task<> ArchiveAsync(std::shared_ptr<SegmentProxy> segment);
    Task<> ArchiveAllowedAsync(std::shared_ptr<SegmentProxy> segment);
    void AlertImpossible(ImpossibleReason reason) const;

    Handle<HeldSegment> _held;
    Handle<VillageSegmentEditor> _editor;
    IAttractionArchivePrepareService* _archivePrepareService = nullptr;
    Framework::InputIgnoreFlag* _inputIgnoreFlag = nullptr;
    Framework::ILoadingFlag* _loadingFlag = nullptr;
    Framework::IAlert* _alert = nullptr;
    Framework::IGainEffectPlayer* _gainEffectPlayer = nullptr;
    OneFlow _flow;
    // Keeps the subscription made in OnStart, whose callback uses this component.
    Subscription _wanted;
};

}
