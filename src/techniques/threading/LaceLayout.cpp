/*
 * Adds up the widths afresh for each question and turns the sums into ratios of the curve; nothing
 * is stored between calls.
 */
#include "techniques/threading/LaceLayout.h"

#include <numeric>

float LaceLayout::GetRowLength(size_t count) const {
    return std::accumulate(widths.begin(), widths.begin() + std::ptrdiff_t(count), 0.0f);
}

float LaceLayout::GetRatio(size_t index) const {
    // Widths 2 and 4 on a MIDDLE lace of length 10 have their middles at 1 and 4 of 6, so they lie
    // at 0.3 and 0.6. With the first as spacer, it lies at 0.5.
    const float position = GetPosition(index), total = GetRowLength(widths.size());
    if (alignment == eAlignment::LEFT_OR_TOP) return minRatio + position / length;
    if (alignment == eAlignment::RIGHT_OR_BOTTOM) return maxRatio - (total - position) / length;
    return 0.5f + (position - (spacer ? GetPosition(*spacer) : total / 2.0f)) / length;
}

bool LaceLayout::IsExceedingLeft(size_t index, float extra) const {
    return minRatio - (GetRatio(index) - (widths[index] / 2.0f + extra) / length) > Tolerance;
}

bool LaceLayout::IsExceedingRight(size_t index, float extra) const {
    return GetRatio(index) + (widths[index] / 2.0f + extra) / length - maxRatio > Tolerance;
}

// A row pushed to one end grows only at the other; a MIDDLE row must be blocked on both sides.
bool LaceLayout::IsFull(float room) const {
    if (alignment == eAlignment::LEFT_OR_TOP) return !HasRoomOnTheRight(room);
    if (alignment == eAlignment::RIGHT_OR_BOTTOM) return !HasRoomOnTheLeft(room);
    return !HasRoomOnTheLeft(room) && !HasRoomOnTheRight(room);
}

size_t LaceLayout::FindMiddle() const {
    size_t index = 0;
    while (index < widths.size() && GetPosition(index) < GetRowLength(widths.size()) / 2.0f)
        ++index;
    return index;
}
