/*
 * Declares the shared steps for giving a village a new picture. The servant uses the upload
 * service for the transfer and the repo for reading the player's pictures; the upload service
 * writes to the repo too, so later reads find the new picture. RegisterImageAsync uploads the
 * picture as given and does not resize it.
 */
#pragma once

#include <map>

#include "Engine/Core/Vector.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Tasks/Task.h"
#include "Features/Showcase/Pictures/TakeRepresentativeResult.h"

namespace Nimb::Game {

class RepresentativeImageUploadService : public Object {
public:
    RepresentativeImageUploadService(Network::IRepresentativeImageApi& api, RepresentativeImageRepo& repo)
        : _representativeImageApi(api), _representativeImageRepo(repo) {}

    // False when the picture did not get there.
    Task<bool> UploadAsync(RepresentativeImageSlotType slot, std::shared_ptr<Texture2D> picture);

private:
    Network::IRepresentativeImageApi& _representativeImageApi;
    RepresentativeImageRepo& _representativeImageRepo;
};

// What the screens for new pictures have in common.
class RepresentativeImageFlowServant : public Object {
public:
    using Picture = std::shared_ptr<Texture2D>;

    // The name tells this Vector2Int apart from others of the same type in the container.
    RepresentativeImageFlowServant(RepresentativeImageUploadService& uploads, RepresentativeImageRepo& repo,
                                   Named<Vector2Int, "RepresentativeImageResolution"> resolution,
                                   Transactor& transactor, Framework::Alert& alert)
        : _uploads(uploads), _repo(repo), _resolution(*resolution), _transactor(transactor), _alert(alert) {}

    // The player is told when it fails.
    Task<TakeRepresentativeResult> RegisterImageAsync(RepresentativeImageSlotType slot, Picture newImage);
    // One task for each slot, also for the empty ones.
    std::map<RepresentativeImageSlotType, Task<Picture>> BuildGetMyImageTasks();
    // The middle of it, as large as all pictures are.
    Picture ResizeTexture(const Texture2D& source) const;
    // The size that ResizeTexture produces.
    Vector2Int Resolution() const { return _resolution; }

private:
    // Called by RegisterImageAsync once the upload has succeeded.
    void CountRegistration();

    RepresentativeImageUploadService& _uploads;
    RepresentativeImageRepo& _repo;
    // Copied at construction, so it stays the same for the life of the servant.
    const Vector2Int _resolution;
    Transactor& _transactor;
    Framework::Alert& _alert;
};

}
