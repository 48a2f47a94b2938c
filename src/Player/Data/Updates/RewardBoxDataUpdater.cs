/*
 * Keeps the player's list of reward boxes and the win box counters in step with the server. Boxes
 * are identified by their sequence number. HasNextBoxStarted is raised when a box whose countdown
 * has ended is removed, and it stays set until SetRewardBoxes loads a new list.
 */
using Swingvale;

public static class RewardBoxDataUpdater
{
    extension(UserData player)
    {
        /// <summary>Adds a box that the player has just won, if there is a free slot.</summary>
        public void AddRewardBox(RewardBoxData box)
        {
            var boxes = player.RewardBoxes;
            if (boxes.Count < UserData.BoxSlotCount && !boxes.Exists(other => other.Seq == box.RewardBoxSeq))
                boxes.Add(new(box) { GetAni = true });
        }

        /// <summary>Starts a box's countdown. In the tutorial, the box can be opened at once.</summary>
        internal void Unlock(long seq)
        {
            if (player.RewardBoxes.Find(box => box.Seq == seq) is not { } own)
                return;
            // Keep this read ahead of the change to IsLock, so that the wait written back is that
            // of the locked box.
            var wait = own.RemainTime;
            own.IsLock = false;
            own.RemainTime = TutorialManager.TutorialStepServer == TutorialStepServer.UnlockRewardBoxEnd ? TimeSpan.Zero : wait;
        }

        internal void RemoveOpenedBox(long seq)
        {
            // Has to run before the removal, which would leave nothing to check.
            player.HasNextBoxStarted |= player.RewardBoxes.Exists(box => box.Seq == seq && box.HasCountdownEnded);
            player.RewardBoxes.RemoveAll(box => box.Seq == seq);
        }

        internal void SetRewardBoxes(List<RewardBoxData>? boxes)
        {
            player.HasNextBoxStarted = false;
            // Collected before the list is replaced, so that boxes still marked with GetAni keep
            // the mark in the new list.
            var arriving = player.RewardBoxes.Where(box => box.GetAni).Select(box => box.Seq).ToHashSet();
            player.RewardBoxes =
            [
                .. (boxes ?? [])
                    .Where(box => Tables.RewardBasicTable.Item(box.RewardBasicId) is not null)
                    .Select(box => new UserRewardBox(box) { GetAni = arriving.Contains(box.RewardBoxSeq) }),
            ];
        }

        internal void SetWinBox(int stars, int boxesLeft, TimeSpan untilReset)
        {
            (player.WinBoxStarCount, player.WinBoxRemainCount) = (stars, boxesLeft);
            player.WinBoxRemainTime.Time = untilReset;
        }
    }
}
