# The Silent Cloister: only birds live here now.

effect cloister kind=air loop=25 loudness=-38 room=25 seconds=1.6
  noise volume=0>0.55@5>0.4@9>0.65@14>0@20 band=430 sharp=0.5 pan=-25                           # air that goes round the yard
  noise volume=0>0.5@6>0.6@10>0.35@15>0@20 band=600 sharp=0.5 pan=25 at=12.5
  noise times=6 volume=0>0.6@0.3>0.3@0.6>0.8@1>0.2@1.5>0@2.2 band=3200 sharp=0.7 gain=-17 pan=-45         # ivy leaves
  tone  times=4 pitch=392>440@0.15>415@0.3>470@0.5>440@1>392@1.2 vibrato=21 depth=0.025 volume=0>0.6@0.08>0@0.28>0.3@0.33>1@0.55>0.7@1>0@1.25 gain=-24 pan=40        # doves on the ledge
  tone  times=3 pitch=440>494@0.12>440@0.5 vibrato=24 depth=0.03 volume=0>0.8@0.1>0.6@0.35>0@0.55 gain=-21 pan=-20
  noise volume=0>0.8@0.03>0.1@0.08>0.9@0.12>0.1@0.17>1@0.21>0.1@0.26>0.8@0.31>0.1@0.36>0.6@0.41>0.1@0.47>0.4@0.52>0@0.6 band=1100>1700@0.6 sharp=0.9 gain=-9 pan=25 at=10       # one of the doves flies off
  tone  times=11 pitch=880>1480@0.035 volume=0>1@0.004>0@0.09 gain=-17 pan=-10                   # drops in a stone basin
  tone  times=5 pitch=587>1175@0.04 volume=0>1@0.004>0@0.12 gain=-18 pan=-14
