/*
 * Holds the parts of the rectangle comparisons that need complete message types, and the
 * conversion from chunks to metres. A chunk is tested against a metre rectangle by converting it
 * first, so all overlap tests end in the same comparison of edges.
 */
#include "Protocol/Coordinates.h"

#include <google/protobuf/util/message_differencer.h>

#include "Protocol/Dimension.h"
#include "Protocol/Entities/Common.pb.h"

namespace Protocol::Protobuf {

using google::protobuf::util::MessageDifferencer;

namespace {

// The corners count with their unknown fields, the rectangle's own do not.
template <ProtoRect Rect>
bool SameCorners(const Rect& a, const Rect& b) {
    // An absent corner reads as a default message, so without the presence checks it could pass
    // for a corner at 0, 0.
    return a.has_min() == b.has_min() && a.has_max() == b.has_max() && MessageDifferencer::Equals(a.min(), b.min()) &&
           MessageDifferencer::Equals(a.max(), b.max());
}

}

bool operator==(const ProtoMeterRect& a, const ProtoMeterRect& b) { return SameCorners(a, b); }
bool operator==(const ProtoChunkRect& a, const ProtoChunkRect& b) { return SameCorners(a, b); }
bool operator==(const ProtoSubzoneRect& a, const ProtoSubzoneRect& b) { return SameCorners(a, b); }
// Compares the whole message, the rectangle's own unknown fields included.
bool operator==(const ProtoZoneRect& a, const ProtoZoneRect& b) { return MessageDifferencer::Equals(a, b); }

}

namespace Nimb::Protocol {

namespace {

template <ProtoRect Area>
bool OverlayStrictly(const Area& a, const Area& b) {
    // With a from 0 to 11 and b from 11 to 20 along x, Left(b) < Right(a) is 11 < 11 and fails.
    return Left(a) < Right(b) && Left(b) < Right(a) && Bottom(b) < Top(a) && Bottom(a) < Top(b);
}

}

bool Overlay(const ProtoMeterRect& a, const ProtoMeterRect& b) { return OverlayStrictly(a, b); }
bool Overlay(const ProtoChunkRect& a, const ProtoChunkRect& b) { return OverlayStrictly(a, b); }
bool Overlay(const ProtoChunkCoord2& chunk, const ProtoMeterRect& rect) {
    return Overlay(ToProtoMeterRect(chunk), rect);
}

ProtoMeterRect ToProtoMeterRect(const ProtoChunkCoord2& chunk) {
    // Chunk 2 gives 24 to 35, chunk -1 gives -12 to -1.
    const int x = Dimension::Chunk * chunk.x();
    const int z = Dimension::Chunk * chunk.z();
    return Make<ProtoMeterRect>(Make<ProtoMeterCoord2>(x, z),
                                Make<ProtoMeterCoord2>(x + Dimension::Chunk - 1, z + Dimension::Chunk - 1));
}

}
