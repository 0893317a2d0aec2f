/*
 * Fills lists of 1 to 1000 bytes, frees them and fills them again, checking that the second round
 * allocates nothing new and that no list wrote into another.
 */
#include "engine/base/MemoryPool.h"
#include "engine/base/Allocations.h"

#include <algorithm>
#include <gtest/gtest.h>

using namespace Engine;

TEST(MemoryPoolTest, BlocksNeverOverlapAndAreUsedAgain) {
    std::vector<PooledList<unsigned char>> blocks(1000); // of every size, more than one slab holds
    const auto fill = [&] {
        for (size_t i = 0; i < blocks.size(); ++i)
            blocks[i].assign(i + 1, static_cast<unsigned char>(i));
    };
    fill();
    for (auto& block : blocks)
        block = PooledList<unsigned char>();
    const int64_t before = CountAllocations();
    fill();
    EXPECT_EQ(CountAllocations(), before);
    // Each list holds its own byte value, so an overlap would spoil the count.
    for (size_t i = 0; i < blocks.size(); ++i)
        ASSERT_EQ(size_t(std::ranges::count(blocks[i], static_cast<unsigned char>(i))), i + 1);
}
