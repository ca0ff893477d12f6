/*
 * Times LZ4 compression and decompression of a building, in the frame format and as a bare block,
 * and the conversion of its bytes into blocks. One class template serves all five: Prepare turns
 * the structure's bytes into the input, and Run does the measured work on it. Decompression
 * therefore takes the matching compressor as its input maker.
 */
#include <benchmark/benchmark.h>
#include <lz4.h>
#include <lz4frame.h>

#include "Base/Records/StructureModelConverter.h"
#include "Benchmarks/Client/BenchmarkDef.h"

namespace Nimb::Benchmarks {

namespace {

using Bytes = std::vector<std::uint8_t>;

constexpr const char* Template = "Residence/rLuxuryLoft";

void Check(bool isDone) {
    if (!isDone) throw Engine::InvalidOperationException("LZ4 refuses the bytes of the structure.");
}

const char* Characters(const Bytes& bytes) { return reinterpret_cast<const char*>(bytes.data()); }

Bytes CompressFrame(const Bytes& bytes) {
    LZ4F_preferences_t preferences{};
    preferences.frameInfo.blockSizeID = LZ4F_max64KB;
    preferences.frameInfo.blockMode = LZ4F_blockLinked;
    // The checksum adds to the work on both sides, as decompression verifies it.
    preferences.frameInfo.contentChecksumFlag = LZ4F_contentChecksumEnabled;
    // The bound is the largest size that the frame can reach; the real size is known only
    // afterwards, and the buffer is cut to it.
    Bytes frame(LZ4F_compressFrameBound(bytes.size(), &preferences));
    const std::size_t size = LZ4F_compressFrame(frame.data(), frame.size(), bytes.data(), bytes.size(), &preferences);
    Check(!LZ4F_isError(size));
    frame.resize(size);
    return frame;
}

Bytes DecompressFrame(const Bytes& frame) {
    LZ4F_dctx* context = nullptr;
    Check(!LZ4F_isError(LZ4F_createDecompressionContext(&context, LZ4F_VERSION)));
    const std::unique_ptr<LZ4F_dctx, decltype(&LZ4F_freeDecompressionContext)> owner(context,
                                                                                     &LZ4F_freeDecompressionContext);
    Bytes bytes, block(64 << 10);
    for (std::size_t at = 0; at < frame.size();) {
        // Both numbers go in and out: the room and the bytes on hand before the call, the bytes
        // written and consumed after it.
        std::size_t written = block.size(), read = frame.size() - at;
        const std::size_t left = LZ4F_decompress(context, block.data(), &written, &frame[at], &read, nullptr);
        // A call that neither reads nor writes would repeat forever, so it counts as a failure.
        Check(!LZ4F_isError(left) && (read > 0 || written > 0));
        bytes.insert(bytes.end(), block.begin(), block.begin() + static_cast<std::ptrdiff_t>(written));
        at += read;
    }
    return bytes;
}

// The block format does not store the original length, so it travels with the bytes.
struct NativeBlock {
    Bytes Compressed;
    int Length = 0;
};

NativeBlock CompressNative(const Bytes& bytes) {
    const int length = static_cast<int>(bytes.size());
    NativeBlock block{Bytes(static_cast<std::size_t>(LZ4_compressBound(length))), length};
    const int size = LZ4_compress_fast(Characters(bytes), reinterpret_cast<char*>(block.Compressed.data()), length,
                                       static_cast<int>(block.Compressed.size()), 1);
    // LZ4 reports failure here with 0 rather than an error code.
    Check(size > 0);
    block.Compressed.resize(static_cast<std::size_t>(size));
    return block;
}

Bytes DecompressNative(const NativeBlock& block) {
    Bytes bytes(static_cast<std::size_t>(block.Length));
    const int size = LZ4_decompress_safe(Characters(block.Compressed), reinterpret_cast<char*>(bytes.data()),
                                         static_cast<int>(block.Compressed.size()), block.Length);
    // Malformed input gives a negative size, and a block of another length a different one; both
    // are refused.
    Check(size == block.Length);
    return bytes;
}

// Makes the input out of the structure's bytes, and runs with it.
template <auto MakeInput, auto Work>
class StructureBenchmark : public IBenchmark {
public:
    explicit StructureBenchmark(IStructureRepo& structureRepo) : _structureRepo(structureRepo) {}

    void Prepare() override {
        const Base::StructureModel structure = _structureRepo.LoadBuildingTemplate(Template);
        // Only here does the input get its content, so Prepare has to come before Run.
        _input = MakeInput(Base::StructureModelConverter::ToBytes(structure.Blocks()));
    }
    // Keeps the compiler from dropping work whose result nobody reads.
    void Run() override { benchmark::DoNotOptimize(Work(_input)); }

private:
    IStructureRepo& _structureRepo;
    // Takes the type that MakeInput returns: NativeBlock for CompressNative, and Bytes for the
    // other two.
    decltype(MakeInput(Bytes())) _input;
};

// The input maker for work that starts from the plain bytes.
Bytes Same(const Bytes& bytes) { return bytes; }
std::vector<Base::BlockNode> Convert(const Bytes& bytes) { return Base::StructureModelConverter::FromBytes(bytes); }

template <auto MakeInput, auto Work>
std::unique_ptr<IBenchmark> Make(IStructureRepo& structures) {
    return std::make_unique<StructureBenchmark<MakeInput, Work>>(structures);
}

}

std::unique_ptr<IBenchmark> MakeCompressBenchmark(IStructureRepo& structures) {
    return Make<&Same, &CompressFrame>(structures);
}
std::unique_ptr<IBenchmark> MakeDecompressBenchmark(IStructureRepo& structures) {
    return Make<&CompressFrame, &DecompressFrame>(structures);
}
std::unique_ptr<IBenchmark> MakeNativeCompressBenchmark(IStructureRepo& structures) {
    return Make<&Same, &CompressNative>(structures);
}
std::unique_ptr<IBenchmark> MakeNativeDecompressBenchmark(IStructureRepo& structures) {
    return Make<&CompressNative, &DecompressNative>(structures);
}
std::unique_ptr<IBenchmark> MakeConvertStructureBenchmark(IStructureRepo& structures) {
    return Make<&Same, &Convert>(structures);
}

}
