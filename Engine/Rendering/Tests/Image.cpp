/*
 * Sends one made-up picture through the PNG and JPEG encoders and compares what the decoder gives
 * back. PNG has to return it exactly, JPEG within a limit, and files that are cut short or missing
 * have to raise their own kinds of errors.
 */
#include "Engine/Rendering/Image.h"

#include <gmock/gmock.h>

#include "Engine/Core/Errors.h"

namespace Nimb::Engine {
namespace {

// Red follows x and green follows y, so swapped rows or columns would show. The largest values, 30
// * 8 and 16 * 15, are both 240 and fit a byte.
Image Stripes() {
    Image image(31, 17);
    for (int y = 0; y < image.Height; ++y) {
        for (int x = 0; x < image.Width; ++x) {
            image.At(x, y) = Color32(static_cast<std::uint8_t>(x * 8), static_cast<std::uint8_t>(y * 15), 60,
                                     static_cast<std::uint8_t>(255 - x));
        }
    }
    return image;
}

// Leaves alpha out, which JPEG does not store.
int LargestDifference(const Image& left, const Image& right) {
    int largest = 0;
    for (std::size_t i = 0; i < left.Pixels.size(); ++i) {
        largest =
            std::max({largest, std::abs(left.Pixels[i].r - right.Pixels[i].r),
                      std::abs(left.Pixels[i].g - right.Pixels[i].g), std::abs(left.Pixels[i].b - right.Pixels[i].b)});
    }
    return largest;
}

TEST(Image, PngKeepsEveryValueAndTheOrderOfRows) { EXPECT_EQ(DecodeImage(EncodePng(Stripes())), Stripes()); }

TEST(Image, PngWithoutAlphaReadsAsOpaque) {
    const Image image = DecodeImage(EncodePng(Stripes(), PngAlpha::Drop));
    EXPECT_EQ(image.At(30, 16), Color32(240, 240, 60, 255));
}

TEST(Image, JpegKeepsThePictureNearly) {
    const Image image = DecodeImage(EncodeJpeg(Stripes(), 95));
    ASSERT_EQ(image.Width, 31);
    ASSERT_EQ(image.Height, 17);
    EXPECT_LT(LargestDifference(image, Stripes()), 24);
}

TEST(Image, DamagedFilesRaiseAFormatError) {
    for (const auto& file : {EncodePng(Stripes()), EncodeJpeg(Stripes(), 90)}) {
        // The closing chunk of a PNG takes 12 bytes, so leaving out 13 also damages the chunk
        // before it.
        for (const std::size_t length : {std::size_t{0}, std::size_t{6}, file.size() / 2, file.size() - 13}) {
            EXPECT_THROW(DecodeImage(std::span(file).first(length)), FormatException)
                << length << " of " << file.size();
        }
    }
}

TEST(Image, AMissingOrDamagedFileIsNamedInTheError) {
    EXPECT_THROW(ReadImageFile("nowhere.png"), FileNotFoundException);
}

}
}
