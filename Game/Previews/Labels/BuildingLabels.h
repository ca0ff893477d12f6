#pragma once

#include "Base/Types/BuildingKeys.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Game/Previews/Fwd.h"

// What the server knows of attractions comes later. Of several requests only the last one counts, and the label is
// empty until then.
namespace Nimb::Game {

// What a building is called. Players name their attractions themselves.
class UIBuildingNamePresenter : public Component {
public:
    void SetBuildingName(const std::string& buildingName);
    void LoadContents(const SegmentRecord& segmentRecord);
    void LoadContents(const BuildingKey& buildingKey);
    const std::string& BuildingName() const;

    void OnDestroy() override { _cts.CancelAndDispose(); }
    static void Describe(ComponentRecord<UIBuildingNamePresenter>& record);

private:
    // The panel may be about a building.
    void Construct(Optional<SegmentRecord> segmentRecord);
    Task<> LoadNameAsync(SegmentGuid guid, BuildingKey key, CancellationToken token);
    std::string UsualName(const BuildingKey& key) const;

    Handle<UIText> _buildingName;
    const TextRepo* _textRepo = nullptr;
    const BuildingTable* _buildingTable = nullptr;
    Optional<Network::AttractionNameRepo> _attractionNameRepo;
    CancellationSource _cts;
};

// What kind of building it is. Attractions also tell whether they are the player's own work.
class UIBuildingTypePresenter : public Component {
public:
    void LoadContents(const SegmentRecord& segmentRecord);

    void OnDestroy() override { _cts.CancelAndDispose(); }
    static void Describe(ComponentRecord<UIBuildingTypePresenter>& record);

private:
    void Construct(Optional<SegmentRecord> segmentRecord);
    Task<> LoadMakerAsync(SegmentGuid guid, CancellationToken token);

    Handle<UIText> _buildingType;
    const UserRecord* _userRecord = nullptr;
    Optional<Network::IAttractionInfoRepo> _attractionInfoRepo;
    const TextRepo* _textRepo = nullptr;
    CancellationSource _cts;
};

}
